import { expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { getCountryName } from './getCountryName';
import { formatNumber } from './number';
import { isEmptyStr, oneLine } from './text';

test.each([
  [formatNumber(1234567.891), '1,234,567.90'],
  [formatNumber(1.1), '1.10'],
  [formatNumber(1.231), '1.24'],
  [formatNumber(-1.239), '-1.23'],
  [formatNumber(5), '5.00'],
  [formatNumber(999.999), '1,000.00'],
  [formatNumber(1234.5, 0), '1,235'],
  [formatNumber(100, 0), '100'],
  [formatNumber('no number'), '0.00'],
])('a formatted number: %s', (text, expected) => {
  expect(text).toBe(expected);
});

test.each([
  ['  \n ', true],
  [undefined, true],
  ['\t', false],
  [' a', false],
])('%j is empty: %s', (text, expected) => {
  expect(isEmptyStr(text)).toBe(expected);
});

test('an unknown area code counts as China', () => {
  speak('en');
  expect([getCountryName('+65'), getCountryName('+44')]).toEqual(['Singapore ', 'China ']);
});

test('several lines become one, however many blanks somebody has sent between two words', () => {
  expect(oneLine(' first \r\n\n  second\nthird ')).toBe('first second third');
  const blanks = `a${' '.repeat(100_000)}b`;
  const start = performance.now();
  expect(oneLine(blanks)).toBe(blanks);
  expect(performance.now() - start).toBeLessThan(1000);
});
