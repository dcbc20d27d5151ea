export type SqlValue = string | number | null;

export interface Transaction {
  /** Runs one statement that changes something. */
  run(sql: string, params?: SqlValue[]): Promise<{ changes: number }>;
  all<Row>(sql: string, params?: SqlValue[]): Promise<Row[]>;
}

export interface Database {
  /**
   * All or nothing: when `work` rejects, every statement is undone. Transactions run one at a time, in the
   * order in which they were begun.
   */
  transaction<T>(work: (sql: Transaction) => Promise<T>): Promise<T>;
  /**
   * Writes a copy of the database as one file, to a path of `platform/files`. `without` is SQL that deletes
   * what the copy must not contain: the file keeps no trace of the deleted rows.
   */
  saveCopy(path: string, without: string): Promise<void>;
}

/**
 * The message of the error with which `open` rejects where no files can be stored, as in a private window.
 */
export const noFiles = 'No files can be kept here';

const damage = /disk image is malformed|malformed database schema|file is not a database/;

/**
 * Whether SQLite says that the file is damaged. Messages for a locked file or a full phone don't match: those
 * failures are temporary.
 */
export const isDamaged = (failure: unknown): boolean => damage.test(String(failure));

export interface Databases {
  /**
   * Runs the statements of `setUp` on the new connection. Rejects while another tab of the browser holds the
   * databases: see `platform/otherTab`.
   */
  open(name: string, setUp?: string): Promise<Database>;
  /**
   * The SQL that yields `rows`, to follow "insert into table (columns)", in the form that is fastest on this
   * platform.
   */
  source(rows: SqlValue[][]): { sql: string; params: SqlValue[] };
}
