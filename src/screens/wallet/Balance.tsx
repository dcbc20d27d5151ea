import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, lineAbove, row, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { hyphenateService } from '../../services/support/hyphenateService';

/** The member's balance, with a link to customer service. */
export const Balance = observer(({ help = true }: { help?: boolean }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{translate('myAccount')}</Text>
    <Text style={styles.sum}>{whenKnown(createStores().selfStore.userDiamond)}</Text>
    <Picture name="icon_diamonds" size={14 * W} />
    <View style={styles.space} />
    {help && (
      <Tap onPress={() => hyphenateService.present()}>
        <Text style={styles.help}>{translate('contactUs')}</Text>
      </Tap>
    )}
  </View>
));

const styles = StyleSheet.create({
  row: { ...row, ...lineAbove, height: 48, gap: 6 * W, paddingHorizontal: 16 * W },
  label: { fontSize: type.small, color: colors.softWords },
  sum: { fontSize: type.body, fontWeight: '700', color: colors.words },
  space: { flex: 1 },
  help: { fontSize: type.small, color: colors.goldInk },
});
