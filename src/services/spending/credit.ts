import { type ExchangeOption, rechargeApi } from '../../api/rechargeApi';
import { withdrawApi } from '../../api/withdrawApi';
import { sameId } from '../../core/sameId';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { diamondsInWords } from '../wallet/amounts';
import { payable } from './payable';
import { isSince } from './proof';
import { memberDecidesByBalance } from './searchRecords';

/** Members earn tickets with gifts that they receive, and turn them into money or diamonds here. */

export const withdrawal = payable<{ tickets: number; money: number }, { remain_ticket: number }>({
  kind: 'withdrawal',
  subject: ({ tickets }) => String(tickets),
  name: ({ money }) => format(translate('theWithdrawal'), { money }),
  purse: 'ticket',
  send: ({ tickets }) => withdrawApi.withdraw(tickets),
  requiredFields: ['remain_ticket'],
  next: 'withdrawalNext',
  async find({ tickets }, payment) {
    const { list } = await withdrawApi.getTakeMoneyList(0, 20);
    return list.some((row) => row.ticket === tickets && isSince(payment, row.created_at / 1000))
      ? 'yes'
      : 'no';
  },
});

/** The service has no record of exchanges. If the response is lost, the member judges by her balance. */
export const exchange = payable<ExchangeOption, { remain_ticket: number; remain_diamond: number }>({
  kind: 'exchange',
  subject: ({ id }) => String(id),
  name: ({ ticket, diamond }) =>
    format(translate('theExchange'), { ticket, diamonds: diamondsInWords(diamond) }),
  purse: 'ticket',
  send: ({ id }) => rechargeApi.exchangeTicket({ option_id: id }),
  requiredFields: ['remain_ticket', 'remain_diamond'],
  /** Returns no price if the option brings another number of diamonds now than the member has agreed to. */
  async priceNow({ id, diamond }) {
    const options = await rechargeApi.getExchanges();
    return options.find((one) => sameId(one.id, id) && one.diamond === diamond)?.ticket;
  },
  find: (_, payment) => memberDecidesByBalance(payment, true),
  provenByBalance: () => true,
});
