import { expect, test } from 'vitest';
import { isLegal } from '../../../utils/time/days';
import { prizeOf } from './prize';

const star = { id: 1, preview_time: '2024-05-10', reward_time: '2024-05-13' };

test.each([
  ['2024-05-09', 'none'],
  ['2024-05-10', 'ahead'],
  ['2024-05-11', 'ahead'],
  ['2024-05-12', 'won'],
  ['2024-05-13', 'none'],
])('on %s the prize is "%s"', (today, state) => {
  expect(prizeOf(star, today).state).toBe(state);
});

test('a prize with an invalid date is not shown', () => {
  expect(prizeOf({ ...star, reward_time: '13 May' }, '2024-05-12')).toEqual({ state: 'none' });
  expect(['2024-5-1', '24-05-01', '2024-05-01 10:00', ''].map(isLegal)).toEqual([true, false, false, false]);
});
