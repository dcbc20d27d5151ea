import { expect, test } from 'vitest';
import { cursorAfter } from './cursor';

/** The "|" marks the cursor. */
test.each([
  ['1|￥500', '￥1|500'],
  ['|500', '|￥500'],
  ['￥500x|', '￥500|'],
  ['12x|34', '12|34'],
  ['1.|5', '1|5'],
  ['a |b', 'a\u00A0|b'],
  ['+86 138|', '138|'],
])('%s becomes %s', (typed, shown) => {
  const place = cursorAfter(typed.replace('|', ''), typed.indexOf('|'), shown.replace('|', ''));
  expect(place).toBe(shown.indexOf('|'));
});
