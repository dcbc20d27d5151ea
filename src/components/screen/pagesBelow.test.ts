import { expect, test } from 'vitest';
import { countToClose, keysBelow } from './pagesBelow';

const stack = (keys: string) => [...keys].map((key) => ({ key }));

test.each([
  ['itself', 'tabs', 1, 1],
  ['itself and the pages that led to it', 'tabs', 3, 3],
  ['only those of them that are still open', 'tas', 3, 2],
  ['no page above it', 'tabsx', 2, 2],
  ['no more pages than there are', 'tabs', 9, 4],
])('a page closes %s', (_, now, count, closed) => {
  expect(countToClose(stack(now), keysBelow(stack('tabs'), 's'), count)).toBe(closed);
});
