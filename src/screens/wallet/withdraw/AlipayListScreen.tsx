import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { WithdrawRecord } from '../../../api/withdrawApi';
import { EmptyListIconType } from '../../../components/list/EmptyList';
import { colors } from '../../../components/theme';
import { whenKnown } from '../../../components/whenKnown';
import { createStores } from '../../../core/registry';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { yuan } from '../../../services/wallet/amounts';
import { timeShowPipe } from '../../../utils/time/calendar';
import { RecordList, recordStyles } from '../records/RecordList';

type State = [text: TextKey, color: string];

/** The text and colour of a withdrawal by its status, and once it is finished also by its result. */
const states: Record<string, State | undefined> = {
  '1': ['inTransaction', colors.softWords],
  '2paid': ['withdralSuccessfully', colors.goldInk],
  '2fail': ['returnedToAccount', colors.words],
};
const stateOf = ({ status, result }: WithdrawRecord): State | undefined =>
  states[status] ?? states[status + result];

/** The member's withdrawals. */
export default observer(function AlipayListScreen() {
  const { alipayListStore: store } = createStores();
  return (
    <RecordList
      title={translate('withdrawalRecord')}
      total={{ name: translate('myWithdrawRecordsTitle'), sum: store.total }}
      paged={store.records}
      Row={Withdrawal}
      icon={EmptyListIconType.File}
      empty={translate('noAdditionalContent')}
    />
  );
});

const Withdrawal = observer(({ item }: { item: WithdrawRecord }) => {
  const state = stateOf(item);
  return (
    <View style={recordStyles.row}>
      <View style={recordStyles.middle}>
        <Text style={recordStyles.text}>
          {translate('creditsNew')}
          {whenKnown(item.ticket)}
        </Text>
        <Text style={recordStyles.small}>
          {translate('exchangeTo')} {yuan(item.money)}
        </Text>
      </View>
      <View style={{ alignItems: 'flex-end', gap: 4 }}>
        {state && <Text style={[recordStyles.small, { color: state[1] }]}>{translate(state[0])}</Text>}
        <Text style={recordStyles.small}>{timeShowPipe(item.created_at / 1000)}</Text>
      </View>
    </View>
  );
});
