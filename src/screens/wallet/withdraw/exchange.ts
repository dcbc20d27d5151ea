import { rechargeApi } from '../../../api/rechargeApi';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ExchangeOption } from '../../../services/overlay/views';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { paying } from '../../../services/wallet/paying';
import { oneAtATime } from '../../../utils/oneAtATime';

const once = oneAtATime();

async function exchange({ id, ticket, diamond }: ExchangeOption): Promise<void> {
  const { type } = await ui.ask({
    type: 2,
    title: translate('areYouSureToExchange'),
    content: `${translate('youNeedToPay')}${ticket}${translate('ticketsToExchange')}${diamond}${translate('lowerDiamonds')}`,
    btnString: translate('exchange'),
    cancelString: translate('cancel'),
  });
  if (type !== 'confirm') return;
  try {
    const answer = await paying(ticket, () => rechargeApi.exchangeTicket({ option_id: id }), 'ticket');
    if (answer) {
      const [left, diamonds] = [Number(answer.remain_ticket), Number(answer.remain_diamond)];
      createStores().selfStore.updateUserInfo({ ticket: left, diamond: diamonds });
    }
    ui.toast(translate('diamondsExchange1') + diamond + translate('diamondsExchange2'), 'success');
  } catch (failure) {
    tellRefusal(failure, { 403: 'exchangeUnsuccessfullyInsufficientTickets' });
  }
}

export function chooseExchange(): void {
  const sheet = ui.show('exchangeOptions', {
    onChoose(option) {
      sheet.close();
      once(() => exchange(option));
    },
  });
}
