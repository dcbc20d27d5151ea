import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { rechargeApi } from '../../../api/rechargeApi';
import { Waiting } from '../../../components/list/Waiting';
import type { ViewProps } from '../../../components/overlay/views';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, lineAbove, row, type, W } from '../../../components/theme';
import { useLoaded } from '../../../components/useLoad';
import { whenKnown } from '../../../components/whenKnown';
import { createStores } from '../../../core/registry';
import { thousands } from '../../../i18n/thousands';
import { translate } from '../../../i18n/translate';
import { hyphenateService } from '../../../services/support/hyphenateService';
import { Package, Packages } from '../Packages';
import { PaySheetFrame } from '../PaySheetFrame';

/** Formats a number of diamonds: 5000 as "5,000", 15000 as "15k", 12345 as "12.3k". */
const shortDiamonds = (count: number): string => {
  if (count <= 10_000) return thousands(count);
  return count % 1000 ? `${(Math.floor(count / 100) / 10).toFixed(1)}k` : `${count / 1000}k`;
};

/** The choice of how many earned tickets to exchange for diamonds. */
export default observer(function ExchangeOptionSheet({ onChoose, close }: ViewProps<'exchangeOptions'>) {
  const [options = [], failed, again] = useLoaded(rechargeApi.getExchanges);
  return (
    <PaySheetFrame title={translate('ticketsToExchangeDiamonds')} onClose={close}>
      {!options.length && <Waiting tight failure={failed} onRetry={again} />}
      <Packages>
        {options.map((option) => (
          <Package key={option.id} onPress={() => onChoose(option)}>
            <View style={styles.line}>
              <Text style={styles.diamonds}>{shortDiamonds(option.diamond)}</Text>
              <Picture name="icon_diamonds" size={14 * W} />
            </View>
            <Text style={styles.small}>
              {whenKnown(option.ticket)}
              {translate('lowerCredits')}
            </Text>
          </Package>
        ))}
      </Packages>
      <View style={styles.foot}>
        <Text style={styles.small}>
          {translate('myCredits').trim()} {whenKnown(createStores().selfStore.userTicket)}
        </Text>
        <Tap onPress={() => hyphenateService.present()}>
          <Text style={styles.help}>{translate('errorBtn500')}</Text>
        </Tap>
      </View>
    </PaySheetFrame>
  );
});

const styles = StyleSheet.create({
  line: { ...row, gap: 4 * W },
  diamonds: { fontSize: 18 * W, fontWeight: '700', color: colors.words },
  small: { fontSize: type.small, color: colors.softWords },
  foot: { ...row, ...lineAbove, height: 48, justifyContent: 'space-between', paddingHorizontal: 16 * W },
  help: { fontSize: type.small, color: colors.goldInk },
});
