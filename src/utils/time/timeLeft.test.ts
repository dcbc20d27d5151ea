import { expect, test } from 'vitest';
import { endInMs, timeLeft } from './timeLeft';

const [second, minute, hour, day] = [1000, 60_000, 3_600_000, 86_400_000];

test.each([
  ['many days', 40 * day, false, [40, 0, 0], 'DAY'],
  ['exactly three days', 3 * day, false, [3, 0, 0], 'DAY'],
  ['a millisecond less than three days', 3 * day - 1, false, [71, 59, 59], 'HOUR'],
  [
    'hundredths of seconds, which leaves out hours',
    hour + 5 * minute + 7.25 * second,
    true,
    [5, 7, 25],
    undefined,
  ],
  ['an end that has passed', -5 * day, false, [0, 0, 0], 'HOUR'],
])('a countdown with %s', (_, left, fine, numbers, unit) => {
  const shown = timeLeft(left, fine);
  expect([shown.numbers, shown.units?.[0]]).toEqual([numbers, unit]);
});

test('an end time of ten digits is in seconds', () => {
  expect([1_700_000_000, 1_700_000_000_000].map(endInMs)).toEqual([1_700_000_000_000, 1_700_000_000_000]);
});
