import { deserializeDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { sleep } from '../../core/sleep';
import { codeUpdate } from '../codeUpdate/index.web';
import { write } from '../files/index.web';
import { otherTab } from '../otherTab';
import { databaseOn } from './databaseOn';
import { connect, source } from './expo';
import { endConnections } from './steadyWorker.web';
import { type Database, type Databases, isDamaged, noFiles } from './types';

/** The number of files for one database: itself, its journals, and SQLite's temporary ones. */
const filesPerDatabase = 6;

async function root(): Promise<FileSystemDirectoryHandle> {
  try {
    return await navigator.storage.getDirectory();
  } catch {
    throw new Error(noFiles);
  }
}

/**
 * Creates the files of a database. SQLite's library would create them, too, but only when it finds none: if
 * it was interrupted after the first file, no database could ever be opened.
 */
async function makeFiles(name: string): Promise<void> {
  const folder = await root();
  const pool = await folder.getDirectoryHandle('expo-sqlite', { create: true });
  await Promise.all(
    Array.from({ length: filesPerDatabase }, (_, i) => pool.getFileHandle(`${name}.${i}`, { create: true })),
  );
}

async function openFile(name: string, setUp: string): Promise<Database> {
  await makeFiles(name);
  const file = await openDatabaseAsync(name);
  // Browsers' files have no shared memory, so only an exclusive connection can use the fast journal (WAL).
  // Each start reads the journal again, which is slow: frequent checkpoints keep it short.
  await file.execAsync(
    `pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = normal;
     pragma wal_autocheckpoint = 100; ${setUp}`,
  );
  return databaseOn(
    connect(file, async (path, without) => {
      const bytes = await file.serializeAsync();
      bytes.fill(1, 18, 20); // a copy in memory has no journal, and can't be read while its header names one
      const copy = await deserializeDatabaseAsync(bytes);
      try {
        await copy.execAsync(`${without}; vacuum`);
        await write(path, new Blob([(await copy.serializeAsync()) as BlobPart]));
      } finally {
        await copy.closeAsync();
      }
    }),
  );
}

/** Whether the database's file itself can be read, not only SQLite's cache of it. */
const isOpen = (database: Database): Promise<boolean> =>
  database
    .transaction(async (sql) => {
      await sql.all('pragma shrink_memory');
      await sql.all('select name from sqlite_master limit 1');
    })
    .then(
      () => true,
      () => false,
    );

/**
 * Chrome empties the files of a private window that hasn't used them for ten minutes, as when the computer
 * has slept.
 */
const isEmpty = (database: Database): Promise<boolean> =>
  database.transaction(async (sql) => !(await sql.all('select name from sqlite_master limit 1')).length);

const pause = 1000;

/**
 * Safari may close the files of a page that has been in the background for a while. And when a part of a file
 * was misread once, SQLite takes it for damaged as long as it is open. If a transaction fails because of
 * that, this opens the files again and retries it once. If they can't be opened, the page reloads.
 */
function reopened(first: Database, open: () => Promise<Database>): Database {
  let current = Promise.resolve(first);
  async function use<Result>(work: (database: Database) => Promise<Result>): Promise<Result> {
    const used = current;
    const database = await used;
    try {
      return await work(database);
    } catch (failure) {
      if (current === used && !isDamaged(failure) && (await isOpen(database))) throw failure;
      if (current === used) {
        endConnections();
        current = open()
          .catch(() => sleep(pause).then(open)) // the worker that has just ended may still hold the files
          .catch(codeUpdate.restart);
      }
      const again = await current;
      if (await isEmpty(again))
        throw new Error('The browser has deleted the database: file is not a database');
      return work(again);
    }
  }
  return {
    transaction: (steps) => use((database) => database.transaction(steps)),
    saveCopy: (path, without) => use((database) => database.saveCopy(path, without)),
  };
}

export const databases: Databases = {
  source,
  async open(name, setUp = '') {
    if (await otherTab.isOpen()) throw new Error('Another tab holds the databases');
    const open = () => openFile(name, setUp);
    return reopened(await open(), open);
  },
};
