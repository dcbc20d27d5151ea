import { expect, test } from 'vitest';
import { turned, wheelsOf } from './birthDate';

const now = new Date(2026, 5, 1);
const at = (year: number, month: number, day: number) => new Date(year, month - 1, day, 8, 30);

test.each([
  ['31 January becomes 28 February', at(2001, 1, 31), { month: 2 }, at(2001, 2, 28)],
  ['31 January becomes 29 February in a leap year', at(2000, 1, 31), { month: 2 }, at(2000, 2, 29)],
  ['29 February becomes the 28th in other years', at(2000, 2, 29), { year: 2001 }, at(2001, 2, 28)],
  ['a year after the newest one becomes the newest', at(2026, 3, 5), { day: 9 }, at(2009, 3, 9)],
])('when a wheel turns, %s', (_, date, change, expected) => {
  expect(turned(date, change, now)).toEqual(expected);
});

test('the years run from the youngest member to the oldest', () => {
  const { years } = wheelsOf(now, now);
  expect([years[0], years.at(-1), years.length]).toEqual([2009, 1960, 50]);
});
