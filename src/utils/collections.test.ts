import { expect, test } from 'vitest';
import { arrayUtil, objectUtil } from './collections';

test('a new list tells what went and what came', () => {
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
