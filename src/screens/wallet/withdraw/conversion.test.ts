import { expect, test } from 'vitest';
import { moneyToTicket, ticketToMoney, typedMoney } from './conversion';

const config = { recharge_rmb_cost: '1', recharge_diamond_receive: 10 };

test.each([
  [80, 30000, 2400, 150, 1875],
  [70, 30000, 2100, 100.01, 1428],
  [65, 1234, 80.21, 0, 0],
  [0, 30000, 0, 100, 0],
])(
  'at %d percent, %d tickets are %d yuan, and %d yuan take %d tickets',
  (rate, tickets, money, typed, sent) => {
    expect(ticketToMoney(tickets, rate, config)).toBe(money);
    expect(moneyToTicket(typed, rate, config)).toBe(sent);
  },
);

test('without the rates nothing is worth anything', () => {
  expect([ticketToMoney(100, 80), moneyToTicket(100, 80, {})]).toEqual([0, 0]);
});

test.each([
  ['12.345', '12.34'],
  ['.5', '5'],
  ['¥', ''],
])('"%s" is typed as "%s"', (text, money) => {
  expect(typedMoney(text)).toBe(money);
});
