import { expect, test } from 'vitest';
import { formatMoney, formatMoneyForWithdraw } from './money';

test.each([
  [1234.567, '1,234.56'],
  [2400, '2,400.00'],
  [1234567.8, '1,234,567.80'],
  [0.29, '0.29'], // 100 × 0.29 is a little less than 29
  [0, '0.00'],
  ['', undefined],
])('%s yuan to withdraw are shown as %s', (yuan, text) => {
  expect(formatMoneyForWithdraw(yuan)).toBe(text);
});

test.each([
  ['¥1,234.5', undefined, '1,234.50'],
  [999.999, 2, '1,000.00'],
  [12, 0, '12.00'],
  [-1234.567, 1, '-1,234.6'],
  ['', 2, undefined],
])('%s with %s decimals is shown as %s', (money, decimals, text) => {
  expect(formatMoney(money, decimals)).toBe(text);
});
