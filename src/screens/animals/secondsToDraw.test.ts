import { expect, test } from 'vitest';
import { secondsToDraw } from './secondsToDraw';

test.each([
  [new Date(2026, 11, 31, 20, 59, 59, 400), 0.6],
  [new Date(2026, 11, 31, 21, 0, 0), 86_400],
  [new Date(2026, 11, 31, 9, 30, 0), 41_400],
])('from %s it is %d s', (time, seconds) => {
  expect(secondsToDraw(time.getTime())).toBeCloseTo(seconds, 3);
});
