type Compare<Row> = (one: Row, other: Row) => number;

/** Rows in their order. When one of thousands changes, the others are not even looked at. */
export class OrderedRows<Row> {
  private rows: Row[] = [];
  private readonly byKey = new Map<string, Row>();

  constructor(
    private readonly keyOf: (row: Row) => string,
    private readonly compare: Compare<Row>,
  ) {}

  /** A list of its own: later changes don't reach it. */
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

  /** Takes the place of a row with the same key. */
  put(row: Row): void {
    const key = this.keyOf(row);
    this.remove(key);
    this.byKey.set(key, row);
    const next = this.rows.findIndex((other) => this.compare(other, row) > 0); // most of what changes goes to the top
    this.rows.splice(next < 0 ? this.rows.length : next, 0, row);
  }
}
