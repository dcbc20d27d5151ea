import { deserializeDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { write } from '../files/index.web';
import { connect } from './expo';
import { oneAtATime } from './queue';
import { DatabaseInUse, type Databases } from './types';

let held = false;

/** The browser lets one tab at a time open the files, all of them together. The lock lasts as long as the page. */
function hold(options: LockOptions = {}): Promise<void> {
  if (held) return Promise.resolve();
  return new Promise((resolve, reject) => {
    const untilTheEnd = (lock: Lock | null) => {
      if (!lock) return reject(new DatabaseInUse());
      held = true;
      resolve();
      return new Promise(() => {});
    };
    navigator.locks.request('databases', options, untilTheEnd).catch(() => reject(new DatabaseInUse()));
  });
}

/** After a reload the page before this one may take a moment to let go. */
const patience = 1000;
let asked: Promise<void> | undefined;

/** Asked once for all: the browser would refuse this tab's second question because of its first. */
function holdSoon(): Promise<void> {
  asked ??= hold({ ifAvailable: true })
    .catch(() => hold({ signal: AbortSignal.timeout(patience) }))
    .catch((failure) => {
      asked = undefined;
      throw failure;
    });
  return asked;
}

export const databases: Databases = {
  areElsewhere: () =>
    holdSoon().then(
      () => false,
      () => true,
    ),
  async open(name) {
    await holdSoon();
    const file = await openDatabaseAsync(name);
    // The browser's files know no shared memory: only a connection that shares with nobody can use the fast journal.
    await file.execAsync(
      'pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = normal',
    );
    return oneAtATime(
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
  whenFree: () => hold(),
};
