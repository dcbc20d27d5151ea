import { expect, test } from 'vitest';
import { prizeEve } from './glamourPrize';
import { dayOf } from './time/days';

const star = { id: '1', reward_time: '2019-12-25', preview_time: '2019-12-20' };

test.each([
  ['before the preview', star, 19, undefined],
  ['on the first day of the preview', star, 20, '2019-12-24'],
  ['on the eve itself', star, 24, '2019-12-24'],
  ['on the day of the prize', star, 25, undefined],
  ['without a prize', { ...star, id: '' }, 22, undefined],
  ['for a date in another format', { ...star, reward_time: '25 Dec' }, 22, undefined],
])('the eve of the prize, asked %s', (_, record, day, expected) => {
  const eve = prizeEve(record, `2019-12-${day}`);
  expect(eve && dayOf(eve)).toBe(expected);
});
