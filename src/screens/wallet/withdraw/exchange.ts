import type { ExchangeOption } from '../../../api/rechargeApi';
import { ui } from '../../../core/ui';
import { thousands } from '../../../i18n/thousands';
import { translate } from '../../../i18n/translate';
import { confirm } from '../../../services/overlay/dialogOf';
import { exchange } from '../../../services/spending/credit';
import { spend } from '../../../services/spending/spend';
import { oneAtATime } from '../../../utils/oneAtATime';

const once = oneAtATime();

async function change(option: ExchangeOption): Promise<void> {
  const { ticket, diamond } = option;
  const text = `${translate('youNeedToPay')}${thousands(ticket)}${translate('ticketsToExchange')}${thousands(diamond)}${translate('lowerDiamonds')}`;
  if (!(await confirm('areYouSureToExchange', { text }, 'exchange'))) return;
  const { paid, isTold } = await spend(exchange, option, ticket, {
    refusals: { 403: 'exchangeUnsuccessfullyInsufficientTickets' },
  });
  if (paid && !isTold)
    ui.toast(translate('diamondsExchange1') + thousands(diamond) + translate('diamondsExchange2'), 'success');
}

export function chooseExchange(): void {
  const sheet = ui.show('exchangeOptions', {
    onChoose(option) {
      sheet.close();
      once(() => change(option));
    },
  });
}
