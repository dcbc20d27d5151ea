import { expect, test } from 'vitest';
import { peopleFor } from './personalTask';

test.each([
  [0, 3],
  [499, 3],
  [500, 5],
  [999, 5],
  [1000, 10],
  [1399, 10],
  [1400, 11],
  [4999, 19],
  [5000, 20],
  [9999, 39],
  [20000, 40],
  [Number.NaN, 3],
])('a task with a reward of %d diamonds can be done by %d members', (reward, people) => {
  expect(peopleFor(reward)).toBe(people);
});
