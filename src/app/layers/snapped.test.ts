import { expect, test } from 'vitest';
import { snapped } from './snapped';

test.each([
  ['inside the window', { x: 120, y: 300 }, { x: 120, y: 300 }],
  ['past the left and the top edge', { x: 350, y: 700 }, { x: 310, y: 620 }],
  ['past the right and the bottom edge', { x: -1, y: -1 }, { x: 0, y: 20 }],
  ['on the bottom edge', { x: 0, y: 0 }, { x: 0, y: 0 }],
])('the debug button can still be reached when it is dropped %s', (_, from, to) => {
  expect(snapped(from, { width: 390, height: 700 })).toEqual(to);
});
