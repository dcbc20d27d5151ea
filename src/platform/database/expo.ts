import type { SQLiteDatabase, SQLiteStatement } from 'expo-sqlite';
import { serialQueue } from '../../core/serialQueue';
import type { Connection } from './databaseOn';
import type { Databases, SqlValue } from './types';

/** How many statements stay prepared. To prepare one again costs two more calls to the database's thread. */
const maxPrepared = 200;

/**
 * Passes all rows as one JSON text. As parameters of their own, the values would go to the database's thread
 * one by one, which takes longer.
 */
export const source: Databases['source'] = (rows) => ({
  sql: `select ${rows[0].map((_, at) => `row ->> ${at}`).join(', ')}
    from (select value row from json_each(?) limit -1) where true`,
  params: [JSON.stringify(rows)],
});

/** A file opened by expo-sqlite, on phones as in browsers. */
export function connect(file: SQLiteDatabase, saveCopy: Connection['saveCopy']): Connection {
  const prepared = new Map<string, SQLiteStatement>();
  /** A prepared statement can run only one query at a time. */
  const inTurn = serialQueue();

  function forget(sql: string): void {
    prepared
      .get(sql)
      ?.finalizeAsync()
      .catch(() => {}); // when a query has failed, `finalizeAsync` rejects with the same error
    prepared.delete(sql);
  }

  async function execute<Row>(sql: string, params: SqlValue[]): Promise<{ changes: number; rows: Row[] }> {
    const statement = prepared.get(sql) ?? (await file.prepareAsync(sql));
    prepared.delete(sql);
    prepared.set(sql, statement); // moves the statement to the end of the map: the first one is dropped first
    if (prepared.size > maxPrepared) forget(prepared.keys().next().value!);
    try {
      const result = await statement.executeAsync<Row>(params);
      // The result is read to its end, or the statement would keep its tables locked.
      return { changes: result.changes, rows: await result.getAllAsync() };
    } catch (failure) {
      forget(sql);
      throw failure;
    }
  }

  return {
    run: async (sql, params) => ({ changes: (await inTurn(() => execute(sql, params))).changes }),
    all: async <Row>(sql: string, params: SqlValue[]) => (await inTurn(() => execute<Row>(sql, params))).rows,
    saveCopy,
  };
}
