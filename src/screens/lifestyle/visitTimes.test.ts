import { afterEach, expect, test, vi } from 'vitest';
import { speak } from '../../i18n/testing';
import { daysOf, monthOf, placesOf, slotsOf, slotText, timeOf, turnedVisit, visitAt } from './visitTimes';

afterEach(() => void vi.unstubAllEnvs());

test.each([
  ['14:29', '17, 2:30 PM'],
  ['14:30', '17, 3:00 PM'],
  ['23:40', '18, 12:00 AM'],
  ['11:35', '17, 12:00 PM'],
  ['12:10', '17, 12:30 PM'],
])('at %s the first free time is on the %s', (clock, first) => {
  speak('en');
  const now = new Date(`2026-11-17T${clock}:00`);
  const [day] = daysOf(now, 0);
  expect(`${day}, ${slotText(slotsOf(now, 0, day)[0])}`).toBe(first);
});

test.each([
  ['2026-12-15T20:00', '2026-12-15T20:00'],
  ['2027-01-31T19:15', '2027-01-31T19:00'],
  ['2026-11-17T18:00', '2026-11-17T18:00'], // later today
  ['2026-11-17T09:00', '2026-11-17T10:30'], // earlier today: the next half hour takes its place
])('for a visit on %s the wheels open at %s', (chosen, shown) => {
  const now = new Date('2026-11-17T10:00:00');
  const { month, day, slot } = placesOf(now, visitAt(now, new Date(chosen).getTime()));
  const date = daysOf(now, month)[day];
  expect(new Date(timeOf(now, month, date, slotsOf(now, month, date)[slot]))).toEqual(new Date(shown));
});

test.each([
  ['another day', '2027-01-20T20:00', { day: 25 }, '2027-01-25T20:00'],
  ['today, where that time has passed', '2027-01-20T08:00', { day: 17 }, '2027-01-17T10:30'],
  ['the next month, at the same place of its list', '2027-01-19T20:00', { month: 1 }, '2027-02-03T20:00'],
  ['a shorter month', '2027-03-31T20:00', { month: 1 }, '2027-02-28T20:00'],
])('when the wheels are turned to %s, the visit moves to a possible time', (_, from, to, expected) => {
  const now = new Date('2027-01-17T10:00');
  expect(new Date(turnedVisit(now, new Date(from).getTime(), to))).toEqual(new Date(expected));
});

test('on the last evening of a year the wheels begin in January', () => {
  const now = new Date('2026-12-31T23:40:00');
  expect([monthOf(now, 0), daysOf(now, 0)[0]]).toEqual([1, 1]);
  expect(new Date(timeOf(now, 0, 1, 0))).toEqual(new Date('2027-01-01T00:00:00'));
});

test('the six months to choose from continue into the next year', () => {
  const now = new Date('2026-11-17T10:00:00');
  expect([0, 1, 2, 3, 4, 5].map((month) => monthOf(now, month))).toEqual([11, 12, 1, 2, 3, 4]);
  expect([daysOf(now, 0)[0], daysOf(now, 3).at(-1)]).toEqual([17, 28]);
  expect(new Date(timeOf(now, 2, 5, 24))).toEqual(new Date('2027-01-05T12:00:00'));
});

test.each([
  ['America/New_York', '2027-03-14'],
  ['Europe/London', '2026-10-25'],
])('in %s a visit at two o’clock stays at two o’clock on a day on which the clocks change', (zone, date) => {
  vi.stubEnv('TZ', zone);
  const [year, month, day] = date.split('-').map(Number);
  const now = new Date(year, month - 2, 20, 10);
  expect(new Date(timeOf(now, 1, day, 28))).toEqual(new Date(`${date}T14:00`));
});
