import { withTimeout } from './withTimeout';

/**
 * Frees space when the phone's storage is full. Whatever can be loaded again is deleted first; if that isn't
 * enough, the member is told. The layers above know what can be deleted, and pass it to `installDiskCleanup`.
 */
interface DiskCleanup {
  /** Each function deletes something. The first one deletes what members miss least. */
  steps: (() => Promise<unknown>)[];
  tellFull(): void;
}

let cleanup: DiskCleanup = { steps: [], tellFull() {} };

export function installDiskCleanup(how: DiskCleanup): void {
  cleanup = how;
}

/**
 * Error messages that mean a full storage, from SQLite, the phones' file systems and browsers. In a browser,
 * SQLite reports only an I/O error. An iPhone's message is in the member's language.
 */
const full =
  /disk is full|disk I\/O error|no space left|ENOSPC|out of space|enough (free )?space|quota|空[间間]/i;
export const isDiskFull = (failure: unknown) => full.test(String(failure));

/**
 * How many milliseconds `withFreeSpace` waits for each function that deletes something. Such a function also
 * writes, and may itself call `withFreeSpace`: without a limit, it would wait for itself for ever.
 */
const longestStep = 3000;
const running = new Map<() => Promise<unknown>, Promise<unknown>>();

function run(step: () => Promise<unknown>): Promise<unknown> {
  const work = running.get(step) ?? step().finally(() => running.delete(step));
  running.set(step, work);
  return withTimeout(longestStep, work).catch(() => {});
}

/**
 * Runs `write`, and repeats it after freeing space when the phone is full. `write` must store all or nothing,
 * so that it can be repeated. `quietly`: the member needn't know, as the app can do without what is stored.
 */
export async function withFreeSpace<T>(write: () => Promise<T>, quietly = false): Promise<T> {
  for (const step of cleanup.steps) {
    try {
      return await write();
    } catch (failure) {
      if (!isDiskFull(failure)) throw failure;
    }
    await run(step);
  }
  try {
    return await write();
  } catch (failure) {
    if (isDiskFull(failure) && !quietly) cleanup.tellFull();
    throw failure;
  }
}
