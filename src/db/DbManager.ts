import { databases } from '../platform/database';
import type { Database } from '../platform/database/types';

/** Backups and older installations know the file by this name. */
const fileName = 'corvida_data.db';
let opening: Promise<Database> | undefined;

/** Everything that the app keeps in tables lies in one file, opened once and never closed. */
export const DbManager = {
  getConn(): Promise<Database> {
    opening ??= databases.open(fileName);
    return opening;
  },
};
