/**
 * Returns a function that finds a row of a list by its key. Each list is walked only once, however many rows are
 * looked up: a list that changes must be replaced, never changed in place.
 */
export function finder<List extends object, Row>(
  rowsOf: (list: List) => readonly Row[],
  keyOf: (row: Row) => string,
) {
  const rowsByKey = new WeakMap<List, Map<string, Row>>();
  return (list: List, key: string): Row | undefined => {
    let rows = rowsByKey.get(list);
    if (!rows) {
      rows = new Map(rowsOf(list).map((row) => [keyOf(row), row]));
      rowsByKey.set(list, rows);
    }
    return rows.get(key);
  };
}
