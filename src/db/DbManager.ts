import { databases } from '../platform/database';
import type { Database } from '../platform/database/types';

/** Backups and older installations know the file by this name. */
const fileName = 'corvida_data.db';
/** In kilobytes. SQLite's own 2 MB hold only part of the indexes, and in a browser each page read again is slow. */
const cacheSize = 16_000;

async function open(): Promise<Database> {
  const database = await databases.open(fileName);
  await database.transaction((sql) => sql.run(`pragma cache_size = -${cacheSize}`));
  return database;
}

let opening: Promise<Database> | undefined;

/** Everything that the app keeps in tables lies in one file, opened once and never closed. */
export const DbManager = {
  getConn(): Promise<Database> {
    opening ??= open();
    return opening;
  },
};
