import { observer } from 'mobx-react-lite';
import { Heading } from '../../../components/Heading';
import { Waiting } from '../../../components/list/Waiting';
import { Group, Row } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { PageScroll } from '../../../components/screen/TickerRoom';
import { whenKnown } from '../../../components/whenKnown';
import { buildSettings } from '../../../core/buildSettings';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { yuan } from '../../../services/wallet/amounts';
import { Diamonds } from '../Diamonds';
import { useTotals } from './useTotals';

/** Members can only transfer money if the build names a bank account. */
const takesTransfers = Boolean(buildSettings.bankAccount);

/** The member's balance, and the totals of sent gifts and packets. */
export default observer(function MyAccountScreen() {
  const { selfStore } = createStores();
  const [sent, failure, again] = useTotals('send');
  return (
    <Screen right={{ text: translate('purchaseRecord'), onPress: () => ui.open('PurchaseHistoryScreen') }}>
      <PageScroll>
        <Heading text={translate('myAccount')} />
        <Group money>
          <Row
            text={translate('purchase').trim()}
            value={<Diamonds before={translate('balance')} count={selfStore.userDiamond} />}
            onPress={() => OverlayUtil.showPay(takesTransfers, () => ui.open('BigMoneyScreen'))}
          />
          <Row
            text={translate('giftsSent')}
            value={<Diamonds before={`${translate('total').trim()} `} count={sent.gift_diamond} />}
            onPress={() => ui.open('MyGiftListScreen', { type: 'send' })}
          />
          <Row
            text={translate('hongbaoSent')}
            value={whenKnown(sent.packet_money, (sum) => `${translate('total').trim()} ${yuan(sum)}`)}
            onPress={() => ui.open('MyPacketListScreen')}
          />
        </Group>
        {failure && <Waiting tight failure={failure} onRetry={again} />}
      </PageScroll>
    </Screen>
  );
});
