import { expect, test } from 'vitest';
import { countToClose, keysBelow } from './pagesBelow';

const stack = (keys: string) => [...keys].map((key) => ({ key }));

test.each([
  ['itself alone', 'tabs', 1, 1],
  ['with those that led to it', 'tabs', 3, 3],
  ['one of them has left by itself', 'tas', 3, 2],
  ['another one lies above it', 'tabsx', 2, 2],
  ['no more than there were', 'tabs', 9, 4],
])('a page closes: %s', (_, now, count, closed) => {
  expect(countToClose(stack(now), keysBelow(stack('tabs'), 's'), count)).toBe(closed);
});
