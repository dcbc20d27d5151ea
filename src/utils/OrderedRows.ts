type Compare<Row> = (one: Row, other: Row) => number;

/** A sorted list. When one row of thousands changes, only that one is moved. */
export class OrderedRows<Row> {
  private rows: Row[] = [];
  private readonly byKey = new Map<string, Row>();

  constructor(
    private readonly keyOf: (row: Row) => string,
    private readonly compare: Compare<Row>,
  ) {}

  /** A copy of the rows, which later changes don't affect. */
  get list(): Row[] {
    return this.rows.slice();
  }

  fill(rows: Row[]): void {
    this.rows = [...rows].sort(this.compare);
    this.byKey.clear();
    for (const row of rows) this.byKey.set(this.keyOf(row), row);
  }

  remove(key: string): void {
    const row = this.byKey.get(key);
    if (!row) return;
    this.byKey.delete(key);
    this.rows.splice(this.rows.indexOf(row), 1);
  }

  /** Inserts a row, in place of one with the same key. */
  put(row: Row): void {
    const key = this.keyOf(row);
    this.remove(key);
    this.byKey.set(key, row);
    // Searched from the top, because most changed rows go there.
    const next = this.rows.findIndex((other) => this.compare(other, row) > 0);
    this.rows.splice(next < 0 ? this.rows.length : next, 0, row);
  }
}
