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
  /** Writes the database as one file, to a path of `platform/files`; of what `without` deletes nothing is left in it. */
  saveCopy(path: string, without: string): Promise<void>;
}

/** Another tab of the browser works with the app's databases. Phones have no tabs, and never reject with it. */
export class DatabaseInUse extends Error {
  override name = 'DatabaseInUse';
}

export interface Databases {
  /** Whether another browser tab holds them; if not, this one does from now on. */
  areElsewhere(): Promise<boolean>;
  /** Rejects with `DatabaseInUse` when another browser tab holds the app's databases. */
  open(name: string): Promise<Database>;
  /** Resolves when no other tab holds them; from then on this one does, and `open` succeeds. */
  whenFree(): Promise<void>;
}
