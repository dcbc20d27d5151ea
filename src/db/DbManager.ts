import { databases } from '../platform/database';
import type { Database } from '../platform/database/types';

/** Backups and older installations know the file by this name. */
const fileName = 'corvida_data.db';

/** In kilobytes. SQLite's own 2 MB hold only part of the indexes, and in a browser each page read again is slow. */
const cacheSize = 16_000;

interface Opened {
  database: Database;
  /** Tables, indexes, and columns as "table.column". */
  names: Set<string>;
}

async function open(): Promise<Opened> {
  const database = await databases.open(fileName);
  const names = await database.transaction(async (sql) => {
    await sql.run(`pragma cache_size = -${cacheSize}`);
    return sql.all<{ name: string }>(
      `select name from sqlite_master union all
       select it.name || '.' || part.name from sqlite_master it join pragma_table_info(it.name) part
       where it.type = 'table'`,
    );
  });
  return { database, names: new Set(names.map(({ name }) => name)) };
}

let opening: Promise<Opened> | undefined;

function opened(): Promise<Opened> {
  opening ??= open();
  return opening;
}

/** Everything that the app keeps in tables lies in one file, opened once and never closed. */
export const DbManager = {
  getConn: async (): Promise<Database> => (await opened()).database,

  /** What the file held when it was opened. */
  getNames: async (): Promise<Set<string>> => (await opened()).names,
};
