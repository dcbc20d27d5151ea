import { deserializeDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { sleep } from '../../core/sleep';
import { codeUpdate } from '../codeUpdate/index.web';
import { write } from '../files/index.web';
import { otherTab } from '../otherTab';
import { databaseOn } from './databaseOn';
import { connect, source } from './expo';
import { endConnections } from './steadyWorker.web';
import { type Database, type Databases, noFiles } from './types';

/** The database itself, its journals, and what SQLite sorts aside. */
const filesOfOne = 6;

async function root(): Promise<FileSystemDirectoryHandle> {
  try {
    return await navigator.storage.getDirectory();
  } catch {
    throw new Error(noFiles);
  }
}

/**
 * SQLite's library has as many files as it finds, and makes some only where it finds none: after a first start that was
 * broken off meanwhile, no database could ever be opened.
 */
async function makeFiles(name: string): Promise<void> {
  const folder = await root();
  const pool = await folder.getDirectoryHandle('expo-sqlite', { create: true });
  await Promise.all(
    Array.from({ length: filesOfOne }, (_, i) => pool.getFileHandle(`${name}.${i}`, { create: true })),
  );
}

async function openFile(name: string, setUp: string): Promise<Database> {
  await makeFiles(name);
  const file = await openDatabaseAsync(name);
  // The browser's files know no shared memory: only a connection that shares with nobody can use the fast journal.
  // Every start reads the journal anew, slowly: it is put away often, and stays short.
  await file.execAsync(
    `pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = normal;
     pragma wal_autocheckpoint = 100; ${setUp}`,
  );
  return databaseOn(
    connect(file, async (path, without) => {
      const bytes = await file.serializeAsync();
      bytes.fill(1, 18, 20); // a copy in memory has no journal beside it, and can't be read while it names one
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

/** Whether the file can be read, not only what SQLite remembers of it. */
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

const pause = 1000;

/**
 * Safari may close the files of a page that has been in the background for a while. Whoever fails because of that has
 * them opened anew, and tries once more; if they can't be opened, the page starts again.
 */
function reopened(first: Database, open: () => Promise<Database>): Database {
  let current = Promise.resolve(first);
  async function use<Result>(work: (database: Database) => Promise<Result>): Promise<Result> {
    const used = current;
    const database = await used;
    try {
      return await work(database);
    } catch (failure) {
      if (current === used && (await isOpen(database))) throw failure;
      if (current === used) {
        endConnections();
        current = open()
          .catch(() => sleep(pause).then(open)) // the browser may still hold them for the worker that has just ended
          .catch(codeUpdate.restart);
      }
      return work(await current);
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
