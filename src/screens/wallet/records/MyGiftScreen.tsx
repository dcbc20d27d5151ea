import { observer } from 'mobx-react-lite';
import { Heading } from '../../../components/Heading';
import { Waiting } from '../../../components/list/Waiting';
import { Group, Row } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { PageScroll } from '../../../components/screen/TickerRoom';
import { useChange } from '../../../components/useChange';
import { whenKnown } from '../../../components/whenKnown';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { thousands } from '../../../i18n/thousands';
import { translate } from '../../../i18n/translate';
import { yuan } from '../../../services/wallet/amounts';
import { cashOutButton } from './cashOutButton';
import { useTotals } from './useTotals';

/** The totals of the gifts and red packets that the member has received. */
export default observer(function MyGiftScreen() {
  const { selfStore } = createStores();
  const isWoman = selfStore.isWoman();
  const [totals, failure, again] = useTotals('receive');
  // The credit changes when a gift arrives, or when the bank rejects a payout: load the totals again.
  useChange(selfStore, 'userTicket', again);
  const credit = (tickets: number) =>
    `${translate('total').trim()} ${thousands(tickets)}${translate('lowerCredits')}`;
  return (
    <Screen right={cashOutButton()}>
      <PageScroll>
        <Heading text={translate('myGifts')} />
        <Group money>
          <Row text={translate('myReceivedTicket')} value={whenKnown(totals.total_ticket)} />
          {isWoman && (
            <Row text={translate('haveAlreadyCleared')} value={whenKnown(totals.withdraw_total, yuan)} />
          )}
          <Row
            text={translate('giftsReceived')}
            value={whenKnown(totals.gift_ticket, credit)}
            onPress={() => ui.open('MyGiftListScreen', { type: 'receive' })}
          />
          <Row
            text={translate('hongbaoReceived')}
            value={whenKnown(totals.packet_ticket, credit)}
            onPress={() => ui.open('GetPacketListScreen')}
          />
        </Group>
        {failure && <Waiting tight failure={failure} onRetry={again} />}
      </PageScroll>
    </Screen>
  );
});
