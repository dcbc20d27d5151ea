import type { BackendConfig } from '../../../models/backendConfig';
import { toCents } from '../../../utils/money';

/** Returns the yuan that a ticket, the currency that members earn, is worth at a payout rate of 100%. */
function ticketValue(config: BackendConfig | undefined): number {
  const { recharge_rmb_cost: cost = 0, recharge_diamond_receive: diamonds = 0 } = config ?? {};
  return cost > 0 && diamonds > 0 ? cost / diamonds : 0;
}

/** Converts earned tickets to yuan, rounded down to the cent. `rate` is the payout rate in percent. */
export const ticketToMoney = (tickets = 0, rate = 0, config?: BackendConfig): number =>
  toCents((rate / 100) * tickets * ticketValue(config));

/** The limits of a withdrawal, in yuan. */
export const leastMoney = 100;
export const mostMoney = 10_000;

export interface Payout {
  tickets: number;
  /** The yuan that the member gets for exactly `tickets`. */
  money: number;
}

/**
 * Returns the smallest whole number of tickets that brings the requested amount, within the member's tickets
 * and the limit of a withdrawal.
 */
export function payoutOf(money: number, tickets = 0, rate = 0, config?: BackendConfig): Payout {
  const one = (rate / 100) * ticketValue(config);
  if (!(one > 0)) return { tickets: 0, money: 0 };
  const wanted = Math.min(Math.floor(tickets), Math.ceil(Number((money / one).toFixed(6))));
  const isTooMuch = ticketToMoney(wanted, rate, config) > mostMoney;
  const taken = isTooMuch ? wanted - 1 : wanted;
  return { tickets: taken, money: ticketToMoney(taken, rate, config) };
}
