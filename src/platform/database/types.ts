export type SqlValue = string | number | null;

export interface Transaction {
  /** Runs one statement that changes something. */
  run(sql: string, params?: SqlValue[]): Promise<{ changes: number }>;
  all<Row>(sql: string, params?: SqlValue[]): Promise<Row[]>;
}

export interface Database {
  /**
   * All or nothing: a failure inside `work` undoes every statement. Transactions run one at a time, in the order
   * in which they were begun.
   */
  transaction<T>(work: (sql: Transaction) => Promise<T>): Promise<T>;
}

/** `open` rejects with `DatabaseInUse` when another browser tab holds the file. */
export interface Databases {
  open(name: string): Promise<Database>;
}
