import { expect, test } from 'vitest';
import { formatMoneyForWithdraw } from './money';

test.each([
  [1234.567, '1,234.56'],
  [2400, '2,400.00'],
  [1234567.8, '1,234,567.80'],
  [0.29, '0.29'], // 100 × 0.29 is a little less than 29
  [0, '0.00'],
])('%d yuan to take out read %s', (yuan, text) => {
  expect(formatMoneyForWithdraw(yuan)).toBe(text);
});
