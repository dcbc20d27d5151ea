import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { translate } from '../i18n/translate';
import { inDiamonds } from '../services/wallet/amounts';
import { Picture } from './Picture';
import { colors, row, type, W } from './theme';

/** What an amount of yuan costs: it stands wherever such an amount is paid with diamonds. */
export const Price = observer(({ yuan, style }: { yuan: number; style?: ViewStyle }) => (
  <View style={[styles.row, style]}>
    <Text style={styles.text}>
      {translate('values').trim()} {inDiamonds(yuan)}
    </Text>
    <Picture name="icon_diamonds" size={12 * W} />
  </View>
));

const styles = StyleSheet.create({
  row: { ...row, justifyContent: 'flex-end', gap: 4 * W },
  text: { fontSize: type.small, color: colors.softWords },
});
