import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { rechargeApi, type Totals } from '../../../api/rechargeApi';
import { Heading } from '../../../components/Heading';
import { Group, Row } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { PageScroll } from '../../../components/screen/TickerRoom';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { Gender } from '../../../models/user';
import { takeOut } from './takeOut';

const none: Totals['receive'] = { gift_ticket: 0, packet_ticket: 0, total_ticket: 0, withdraw_total: 0 };

/** What the member was given. */
export default observer(function MyGiftScreen() {
  const { selfStore } = createStores();
  const [totals, setTotals] = useState(none);
  const isWoman = selfStore.userInfo?.gender === Gender.woman;

  useEffect(() => {
    rechargeApi.getSendReceiveGiftTotal('receive').then(
      (answer) => {
        setTotals(answer);
        selfStore.updateUserInfo({ total_ticket: answer.total_ticket });
      },
      () => {},
    );
  }, [selfStore]);

  const credit = (tickets: number) => `${translate('total').trim()} ${tickets}${translate('lowerCredits')}`;
  return (
    <Screen right={takeOut()}>
      <PageScroll>
        <Heading text={translate('myGifts')} />
        <Group>
          <Row text={translate('myReceivedTicket')} value={String(totals.total_ticket)} />
          {isWoman && <Row text={translate('haveAlreadyCleared')} value={`¥ ${totals.withdraw_total}`} />}
          <Row
            text={translate('giftsReceived')}
            value={credit(totals.gift_ticket)}
            onPress={() => ui.open('MyGiftListScreen', { type: 'receive' })}
          />
          <Row
            text={translate('hongbaoReceived')}
            value={credit(totals.packet_ticket)}
            onPress={() => ui.open('GetPacketListScreen')}
          />
        </Group>
      </PageScroll>
    </Screen>
  );
});
