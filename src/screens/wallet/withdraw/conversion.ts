import type { BackendConfig } from '../../../models/backendConfig';
import { toCents } from '../../../utils/money';

/** Yuan that a ticket is worth before the member's rate is taken. */
function ticketValue(config: BackendConfig | undefined): number {
  const cost = Number(config?.recharge_rmb_cost);
  const diamonds = Number(config?.recharge_diamond_receive);
  return cost > 0 && diamonds > 0 ? cost / diamonds : 0;
}

/** Yuan for tickets, down to the cent. The rate is a percentage. */
export const ticketToMoney = (tickets = 0, rate = 0, config?: BackendConfig): number =>
  toCents((rate / 100) * tickets * ticketValue(config));

/** Whole tickets for so many yuan. */
export function moneyToTicket(money: number, rate = 0, config?: BackendConfig): number {
  const one = (rate / 100) * ticketValue(config);
  return one > 0 ? Math.floor(Number((money / one).toFixed(6))) : 0;
}

/** Of what is typed, an amount with at most two decimals. */
export const typedMoney = (text: string): string => /\d+(\.\d{0,2})?/.exec(text)?.[0] ?? '';
