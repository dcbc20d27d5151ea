import { expect, test } from 'vitest';
import { prizeEve } from './glamourPrize';
import { dayOf } from './time/days';

const star = { id: '1', reward_time: '2019-12-25', preview_time: '2019-12-20' };

test.each([
  ['before the preview', star, 19, undefined],
  ['the first day', star, 20, '2019-12-24'],
  ['the eve', star, 24, '2019-12-24'],
  ['the day itself', star, 25, undefined],
  ['no prize', { ...star, id: '' }, 22, undefined],
  ['a day nobody can read', { ...star, reward_time: '25 Dec' }, 22, undefined],
])('%s', (_, record, day, expected) => {
  const eve = prizeEve(record, `2019-12-${day}`);
  expect(eve && dayOf(eve)).toBe(expected);
});
