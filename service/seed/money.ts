import type { Backend } from '../backend';
import { boxFor, giftItem } from '../gifts';
import { earn } from '../money';
import { idOf } from './people';

const day = 86_400;

/** An opened gift and a purchase for each member who has friends, so that no wallet is empty. */
export function seedMoney(backend: Backend): void {
  const { state, store, clock } = backend;
  const now = clock.seconds();
  Object.values(state.members).forEach((member, index) => {
    const [friend] = Object.keys(state.friends[member.id] ?? {});
    if (!friend) return;
    const gift = giftItem(backend, 3 + (index % 5));
    const number = 1 + (index % 4);
    const diamonds = gift.value * number;
    const [given, bought] = [String(store.newId()), String(store.newId())];
    state.gifts[given] = {
      id: given,
      gift: gift.id,
      number,
      diamonds,
      level: boxFor(diamonds),
      from: friend,
      to: member.id,
      quiet: 0,
      state: 'opened',
      created_at: now - (2 + (index % 6)) * day,
    };
    earn(member, diamonds);
    state.orders[bought] = {
      id: bought,
      user: member.id,
      channel: 'alipay',
      result: 'success',
      money: 30,
      diamonds: 300,
      remain_diamond: member.info.diamond,
      created_at: now - 8 * day,
    };
  });
}

export function seedWithdrawals({ state, store, clock }: Backend): void {
  for (const [days, ticket, money] of [
    [40, 8000, 400],
    [9, 4000, 200],
  ])
    state.withdrawals.push({
      id: String(store.newId()),
      user: idOf(9),
      ticket,
      money,
      result: 'paid',
      created_at: (clock.seconds() - days * 86_400) * 1000,
    });
}
