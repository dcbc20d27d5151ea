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
  /**
   * Writes the database as one file, to a path of `platform/files`; of what `without` deletes nothing is left in it.
   */
  saveCopy(path: string, without: string): Promise<void>;
}

/** What `open` fails with where nothing can be kept, as in a browser's private window. */
export const noFiles = 'No files can be kept here';

export interface Databases {
  /**
   * Runs the statements of `setUp` on the new connection. Fails while another tab of the browser holds the databases:
   * see `platform/otherTab`.
   */
  open(name: string, setUp?: string): Promise<Database>;
  /** Where "insert into …" takes these rows from, in the way that is fastest here. */
  source(rows: SqlValue[][]): { sql: string; params: SqlValue[] };
}
