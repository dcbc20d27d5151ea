import { openDatabaseAsync } from 'expo-sqlite';
import { write } from '../files/index.web';
import { connect } from './expo';
import { oneAtATime } from './queue';
import { DatabaseInUse, type Databases } from './types';

let held = false;

/** The browser lets one tab at a time open the files, all of them together. The lock lasts as long as the page. */
function hold(signal?: AbortSignal): Promise<void> {
  if (held) return Promise.resolve();
  return new Promise((resolve, reject) => {
    const untilTheEnd = () => {
      held = true;
      resolve();
      return new Promise(() => {});
    };
    navigator.locks.request('databases', { signal }, untilTheEnd).catch(reject);
  });
}

export const databases: Databases = {
  async open(name) {
    // After a reload the page before this one may take a moment to let go.
    await hold(AbortSignal.timeout(500)).catch(() =>
      Promise.reject(new DatabaseInUse('The app is open in another tab')),
    );
    const file = await openDatabaseAsync(name);
    // The browser's files know no shared memory: only a connection that shares with nobody can use the fast journal.
    await file.execAsync(
      'pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = normal',
    );
    return oneAtATime(
      connect(file, async (path) => write(path, new Blob([(await file.serializeAsync()) as BlobPart]))),
    );
  },
  whenFree: () => hold(),
};
