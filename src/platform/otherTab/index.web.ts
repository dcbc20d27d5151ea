import type { OtherTab } from './types';

let held = false;

/**
 * The browser lets one tab at a time open the files, all of them together. The lock lasts as long as the page. Without
 * locks nobody can tell about other tabs; whoever signs in hears what the database says.
 */
function hold(options: LockOptions = {}): Promise<void> {
  if (held || !navigator.locks) return Promise.resolve();
  return new Promise<void>((resolve, reject) => {
    const untilTheEnd = (lock: Lock | null) => {
      if (!lock) return reject();
      held = true;
      resolve();
      return new Promise(() => {});
    };
    navigator.locks.request('databases', options, untilTheEnd).catch(reject);
  });
}

/** After a reload the page before this one may take a moment to let go. */
const patience = 1000;
let asked: Promise<boolean> | undefined;

export const otherTab: OtherTab = {
  /** Asked once for all: the browser would refuse this tab's second question because of its first. */
  isOpen() {
    asked ??= hold({ ifAvailable: true })
      .catch(() => hold({ signal: AbortSignal.timeout(patience) }))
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
