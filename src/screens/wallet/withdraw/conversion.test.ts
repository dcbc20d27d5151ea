import { expect, test } from 'vitest';
import { payoutOf, ticketToMoney } from './conversion';

const config = { recharge_rmb_cost: 1, recharge_diamond_receive: 10 };

test.each([
  [80, 30000, 2400],
  [70, 30000, 2100],
  [65, 1234, 80.21],
  [0, 30000, 0],
])('at %d percent, %d tickets are %d yuan', (rate, tickets, money) => {
  expect(ticketToMoney(tickets, rate, config)).toBe(money);
});

test.each([
  // requested yuan, rate, available tickets, used tickets, paid yuan
  [150, 80, 30_000, 1875, 150],
  [100, 75, 30_000, 1334, 100.05],
  [100.01, 70, 30_000, 1429, 100.03],
  [10_000, 75, 200_000, 133_333, 9999.97],
  [1000, 65, 13_334, 13_334, 866.71],
  [150.04, 80, 1875.5, 1875, 150],
  [100, 0, 30_000, 0, 0],
])(
  '%d yuan at %d percent, out of %d tickets, take %d and bring %d yuan',
  (asked, rate, has, tickets, money) => {
    expect(payoutOf(asked, has, rate, config)).toEqual({ tickets, money });
  },
);

test('without the exchange rates the payout is 0', () => {
  expect([ticketToMoney(100, 80), payoutOf(100, 500, 80, {}).money]).toEqual([0, 0]);
});
