import { expect, test } from 'vitest';
import { codeOf, digitsOf, latinNameOf, moneyOf } from './typed';

test.each([
  ['１２００', '1200'],
  ['1,000.00', '1000'],
  ['￥ 1,234.50元', '1234'],
  ['1 000 000', '1000000'],
  ['1a2', '12'],
  ['1.5', '15'],
  ['01500', '01500'],
  ['', ''],
])('the whole number in "%s" is "%s"', (text, digits) => {
  expect(digitsOf(text)).toBe(digits);
});

test.each([
  ['12.345', '12.34'],
  ['.5', '5'],
  ['¥', ''],
  ['１５０。５', '150.5'],
  ['￥ 10,000.00', '10000.0'],
  ['1,234.5', '1234.5'],
  ['1 000', '1000'],
  ['1,', '1'],
])('the money in "%s" is "%s"', (text, money) => {
  expect(moneyOf(text, false)).toBe(money);
});

test.each([
  ['150,', '150.'],
  ['150,5', '150.5'],
  ['2,933.28', '2933.28'],
])('where a comma is the point, the money in "%s" is "%s"', (text, money) => {
  expect(moneyOf(text, true)).toBe(money);
});

test('codes are read without blanks, invisible and wide characters', () => {
  expect(codeOf('\u202d 138 0000　０００１＠ｘ\u202c')).toBe('13800000001@x');
});

test.each([
  ['Li Ming 123', 'Li Ming '],
  ['José Müller-Strauß', 'Jose MullerStrauss'],
  ['Øystein Łukasz', 'Oystein Lukasz'],
  ['Ｌｉ', 'Li'],
  ['李明', ''],
  ['  ', ''],
])('the name on the bank card of "%s" is "%s"', (text, name) => {
  expect(latinNameOf(text)).toBe(name);
});
