import { rechargeApi } from '../../../api/rechargeApi';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ExchangeOption } from '../../../services/overlay/views';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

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
    const { remain_ticket, remain_diamond } = await rechargeApi.exchangeTicket({ option_id: id });
    const { selfStore } = createStores();
    selfStore.updateUserInfo({ ticket: Number(remain_ticket), diamond: Number(remain_diamond) });
    ui.toast(translate('diamondsExchange1') + diamond + translate('diamondsExchange2'), 'success');
  } catch (failure) {
    tellRefusal(failure, {}, ({ status }) => {
      if (status === 403) ui.toast(translate('exchangeUnsuccessfullyInsufficientTickets'));
    });
  }
}

export function chooseExchange(): void {
  const sheet = ui.show('exchangeOptions', {
    onChoose(option) {
      sheet.close();
      exchange(option);
    },
  });
}
