import { deserializeDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { write } from '../files/index.web';
import { otherTab } from '../otherTab';
import { databaseOn } from './databaseOn';
import { connect, source } from './expo';
import './steadyWorker.web';
import type { Databases } from './types';

/** The database itself, its journals, and what SQLite sorts aside. */
const filesOfOne = 6;

/**
 * SQLite's library has as many files as it finds, and makes some only where it finds none: after a first start that was
 * broken off meanwhile, no database could ever be opened.
 */
async function makeFiles(name: string): Promise<void> {
  const folder = await navigator.storage.getDirectory();
  const pool = await folder.getDirectoryHandle('expo-sqlite', { create: true });
  await Promise.all(
    Array.from({ length: filesOfOne }, (_, i) => pool.getFileHandle(`${name}.${i}`, { create: true })),
  );
}

export const databases: Databases = {
  source,
  async open(name, setUp = '') {
    if (await otherTab.isOpen()) throw new Error('Another tab holds the databases');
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
  },
};
