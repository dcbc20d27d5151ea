import { compareStructural } from 'mobx';

/** What comes again as it was stays the same object, and isn't drawn again. */
export function reuseUnchanged<Row>(
  before: readonly Row[],
  rows: readonly Row[],
  keyOf: (row: Row, at: number) => string | number,
): Row[] {
  const shown = new Map(before.map((row, at) => [keyOf(row, at), row]));
  return rows.map((row, at) => {
    const known = shown.get(keyOf(row, at));
    return known && compareStructural(known, row) ? known : row;
  });
}
