import { expect, test } from 'vitest';
import { arrayUtil, objectUtil } from './collections';

test('the difference of two lists is what was removed and what was added', () => {
  expect(arrayUtil.diff([1, 2], [2, 3], Object.is)).toEqual({ moreArray: [1], lessArray: [3] });
});

test.each([
  [undefined, true],
  ['  ', true],
  [[], true],
  [{}, true],
  [0, false],
  [[0], false],
])('%j is empty: %s', (value, expected) => {
  expect(objectUtil.isEmpty(value)).toBe(expected);
});
