import { expect, test } from 'vitest';
import { speak } from '../../../i18n/testing';
import { openTasks, rateParts, shareOf, withAllTasks } from './rates';

const task = (name: string, addition: number, done_num: number, max?: number) => ({
  id: name,
  name,
  description: '',
  addition,
  done_num,
  max,
  rest_time: null,
  real_addition: addition * Math.min(done_num, 1),
});

test('a rate of 75 percent is split into its parts, and open tasks show what they would add', () => {
  speak('en');
  const tasks = [task('A', 10, 1), task('B', 20, 1, 3)];
  const data = {
    base_withdraw_rate: 50,
    credit_info: { credit: 95, credit_decrease: 5, credit_withdraw_rate_decrease: 5 },
  };
  expect(rateParts(data, tasks).map(({ name, rate }) => [name, rate, shareOf(100, 75, rate)])).toEqual([
    ['Base conversion rate', 50, 66.66],
    ['A', 10, 13.33],
    ['B', 20, 26.66],
    ['Reputation score', 5, 6.66],
  ]);
  expect(shareOf(100, 75, withAllTasks(data, tasks))).toBe(160);
  expect(openTasks(tasks).map(({ name, rate }) => [name, shareOf(100, 75, rate)])).toEqual([['B', 53.33]]);
});
