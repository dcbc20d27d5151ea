import { expect, test } from 'vitest';
import { secondsToDraw } from './secondsToDraw';

test.each([
  [new Date('2026-12-31T20:59:59.400+08:00'), 0.6],
  [new Date('2026-12-31T21:00:00+08:00'), 86_400],
  [new Date('2026-12-31T09:30:00+08:00'), 41_400],
])('from %s it is %d s', (time, seconds) => {
  expect(secondsToDraw(time.getTime())).toBeCloseTo(seconds, 3);
});
