import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { PurchaseRecord } from '../../../api/rechargeApi';
import { EmptyListIconType } from '../../../components/list/EmptyList';
import { colors, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { yuan } from '../../../services/wallet/amounts';
import { ownMoment } from '../../../utils/time/ownTime';
import { Diamonds } from '../Diamonds';
import { RecordList, recordStyles } from './RecordList';

/** The list of diamonds that the member has bought. */
export default observer(function PurchaseHistoryScreen() {
  return (
    <RecordList
      title={translate('purchaseHistory')}
      paged={createStores().purchaseHistoryStore.purchases}
      Row={Purchase}
      icon={EmptyListIconType.PurchaseHistory}
      empty={translate('noPurchaseHistory')}
    />
  );
});

const Purchase = observer(({ item }: { item: PurchaseRecord }) => (
  <View style={styles.purchase}>
    <Text style={recordStyles.small}>{ownMoment(item.created_at)}</Text>
    <View style={styles.card}>
      <View style={styles.line}>
        <Text style={recordStyles.text}>{translate('purchaseAddDiamonds')}</Text>
        <Diamonds before="+" count={item.diamond} />
      </View>
      <View style={styles.line}>
        <Text style={recordStyles.small}>
          {translate('purchaseAddMoney')} {yuan(item.money)}
        </Text>
        <Diamonds before={translate('balance')} count={item.remain_diamond} />
      </View>
    </View>
  </View>
));

const styles = StyleSheet.create({
  purchase: { paddingHorizontal: 16 * W, paddingTop: 14 * W },
  card: {
    marginTop: 6 * W,
    padding: 14 * W,
    gap: 8 * W,
    borderRadius: 10 * W,
    backgroundColor: colors.card,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
});
