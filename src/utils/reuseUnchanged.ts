import { compareStructural } from 'mobx';

/** Keeps the former object of every row that hasn't changed, so that its component isn't rendered again. */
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
