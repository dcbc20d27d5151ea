import { serialQueue } from '../../core/serialQueue';
import type { Database, SqlValue, Transaction } from './types';

/** One connection to a database file. Each platform's library has its own. */
export interface Connection {
  run(sql: string, params: SqlValue[]): Promise<{ changes: number }>;
  all<Row>(sql: string, params: SqlValue[]): Promise<Row[]>;
  saveCopy(path: string, without: string): Promise<void>;
}

/**
 * Runs one transaction at a time, because a connection can have only one. Without the queue, the statements
 * of two callers could end up in the same transaction, and a rollback would undo both.
 */
export function databaseOn(connection: Connection): Database {
  const inTurn = serialQueue();

  /**
   * Begins a transaction before the first write only. Nothing else uses the connection meanwhile, so steps
   * that only read need none, which saves them two statements.
   */
  async function work<T>(steps: (sql: Transaction) => Promise<T>): Promise<T> {
    let hasBegun = false;
    const sql: Transaction = {
      async run(statement, params = []) {
        if (!hasBegun) {
          hasBegun = true;
          await connection.run('begin immediate', []);
        }
        return connection.run(statement, params);
      },
      all: (statement, params = []) => connection.all(statement, params),
    };
    try {
      const result = await steps(sql);
      if (hasBegun) await connection.run('commit', []);
      return result;
    } catch (failure) {
      // Fails if SQLite has already rolled back by itself. Callers need the first error, not this one.
      if (hasBegun) await connection.run('rollback', []).catch(() => {});
      throw failure;
    }
  }

  return {
    transaction: (steps) => inTurn(() => work(steps)),
    saveCopy: (path, without) => inTurn(() => connection.saveCopy(path, without)),
  };
}
