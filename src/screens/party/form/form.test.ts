import { expect, test } from 'vitest';
import { speak } from '../../../i18n/testing';
import { untilStart } from '../chat/untilStart';
import { cityTables } from '../place/cityTables';
import { positionOf, turned } from './partyTimes';

const at = (text: string) => new Date(text).getTime() / 1000;

test.each([
  // the current time, the start of the party, the expected positions of the wheels
  ['2027-01-10T10:00', '2027-01-10T14:40', { month: 0, day: 10, half: 29 }],
  ['2027-01-10T10:00', '2027-03-01T00:15', { month: 2, day: 1, half: 0 }],
  ['2026-12-10T10:00', '2027-01-01T00:15', { month: 1, day: 1, half: 0 }],
  ['2026-12-31T23:40', '2026-12-31T23:50', { month: 0, day: 1, half: 0 }],
  ['2026-12-10T10:00', '2027-05-31T12:00', { month: 5, day: 31, half: 24 }],
  ['2026-12-10T10:00', '2027-06-01T12:00', undefined],
  ['2026-12-10T10:00', '2026-12-10T09:30', undefined],
])('at %s, the wheels have the right position for a party at %s', (now, start, position) => {
  expect(positionOf(new Date(now), at(start))).toEqual(position);
});

test.each([
  ['a month that lacks the day', '2027-03-31T01:30', { month: 1 }, '2027-02-28T01:30'],
  ['today, when the time has passed', '2027-03-31T01:30', { month: 0 }, '2027-01-31T14:30'],
  ['a month from "now"', '1970-01-01T00:00Z', { month: 1 }, '2027-02-01T00:00'],
  [
    'a day that was still turning when "now" was chosen',
    '1970-01-01T00:00Z',
    { day: 5 },
    '1970-01-01T00:00Z',
  ],
])('turning a wheel to %s gives the right start', (_, from, change, expected) => {
  expect(turned(new Date('2027-01-31T14:10'), at(from), change)).toBe(at(expected));
});

test.each([
  [3 * 86_400 + 5 * 3600 + 30 * 60, '3 days 5 hours 30 mins', '3天5时30分'],
  [7500, '2 hours 05 mins', '2时05分'],
  [86_400, '1 day 0 hour 00 minute', '1天0小时00分钟'],
  [60, '0 hour 01 minute', '0小时01分钟'],
  [59, 'About to start', '即将开始'],
])('%i seconds before a party, the countdown says: %s', (seconds, english, chinese) => {
  speak('en');
  expect(untilStart(seconds)).toBe(english);
  speak('zh');
  expect(untilStart(seconds)).toBe(chinese);
});

test('every city is in exactly one table, under the initial letter of its Chinese name', () => {
  const { tab1, tab2 } = cityTables();
  const count = (groups: typeof tab1) => groups.reduce((sum, { cities }) => sum + cities.length, 0);
  expect([tab1.length, count(tab1), tab2.length, count(tab2)]).toEqual([22, 338, 21, 241]);
  const letter = (groups: typeof tab1, name: string) =>
    groups.find(({ cities }) => cities.some(({ chinese }) => chinese === name))?.letter;
  expect([
    letter(tab1, '重庆'),
    letter(tab1, '厦门市'),
    letter(tab2, '巴黎'),
    letter(tab2, '台北市'),
  ]).toEqual(['C', 'X', 'B', 'T']);
});
