import { expect, test } from 'vitest';
import { findRow, ListTooLong } from './proof';

/** A service that sends no more than ten rows at a time, whatever it is asked for. */
const rows = (count: number) => async (pos: number) => ({
  list: Array.from({ length: count }, (_, at) => at).slice(pos, pos + 10),
});

test.each([
  [25, 24, 24],
  [25, 99, undefined],
  [0, 1, undefined],
])('of %i rows, row %i is found: %s', async (count, wanted, found) => {
  expect(await findRow(rows(count), (row) => row === wanted)).toBe(found);
});

test('a search that gives up before the end of a list does not say that the row is missing', async () => {
  await expect(findRow(rows(1000), (row) => row === 999)).rejects.toThrow(ListTooLong);
});
