import { expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { daysOf, monthOf, slotsOf, slotText, timeOf } from './visitTimes';

test.each([
  ['14:29', '2:30 PM'],
  ['14:30', '3:00 PM'],
  ['23:40', '24:00'],
  ['11:35', '12:00 PM'],
  ['12:10', '0:30 PM'],
])('at %s the first free time of today is %s', (clock, first) => {
  speak('en');
  const now = new Date(`2026-11-17T${clock}:00`);
  expect(slotText(slotsOf(now, 0, 17)[0])).toBe(first);
});

test('six months run over the end of the year', () => {
  const now = new Date('2026-11-17T10:00:00');
  expect([0, 1, 2, 3, 4, 5].map((month) => monthOf(now, month))).toEqual([11, 12, 1, 2, 3, 4]);
  expect([daysOf(now, 0)[0], daysOf(now, 3).at(-1)]).toEqual([17, 28]);
  expect(new Date(timeOf(now, 2, 5, 48))).toEqual(new Date('2027-01-06T00:00:00'));
});
