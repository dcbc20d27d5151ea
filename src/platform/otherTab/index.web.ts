import type { OtherTab } from './types';

let held = false;

/**
 * Takes the lock for the databases, whose files the browser lets only one tab open. It lasts as long as the
 * page. In a browser without locks, other tabs go unnoticed: the database then fails to open at the sign-in.
 */
function hold(options: LockOptions = {}): Promise<void> {
  if (held || !navigator.locks) return Promise.resolve();
  return new Promise<void>((resolve, reject) => {
    const holdForever = (lock: Lock | null) => {
      if (!lock) return reject();
      held = true;
      resolve();
      return new Promise(() => {});
    };
    navigator.locks.request('databases', options, holdForever).catch(reject);
  });
}

/** Milliseconds: after a reload, the previous page may take a moment to release the lock. */
const timeout = 1000;
let asked: Promise<boolean> | undefined;

export const otherTab: OtherTab = {
  /**
   * All callers share one request for the lock: the browser would refuse a second one because of this tab's
   * own lock.
   */
  isOpen() {
    asked ??= hold({ ifAvailable: true })
      .catch(() => hold({ signal: AbortSignal.timeout(timeout) }))
      .then(
        () => false,
        () => {
          asked = undefined;
          return true;
        },
      );
    return asked;
  },
  whenClosed: () => hold(),
};
