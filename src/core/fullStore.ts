import { withTimeout } from '../utils/withTimeout';

/**
 * Frees space when the phone's storage is full. Whatever can be loaded again is deleted first; if that isn't
 * enough, the member is told. The layers above know what can be deleted, and install it here.
 */
interface Room {
  /** Each function deletes something. The first one deletes what members miss least. */
  ways: (() => Promise<unknown>)[];
  tell(): void;
}

let room: Room = { ways: [], tell() {} };

export function installRoom(how: Room): void {
  room = how;
}

/**
 * The messages for a full storage of SQLite, of the phones' files and of browsers, where SQLite only learns
 * that it could not write. An iPhone's message is in the member's language.
 */
const full =
  /disk is full|disk I\/O error|no space left|ENOSPC|out of space|enough (free )?space|quota|空[间間]/i;
export const isFull = (failure: unknown) => full.test(String(failure));

/** Milliseconds to wait until space is free. The deletion writes, too, and must not wait for itself. */
const patience = 3000;
const making = new Map<() => Promise<unknown>, Promise<unknown>>();

function make(way: () => Promise<unknown>): Promise<unknown> {
  const work = making.get(way) ?? way().finally(() => making.delete(way));
  making.set(way, work);
  return withTimeout(patience, work).catch(() => {});
}

/**
 * Runs `write`, and repeats it after freeing space when the phone is full. `write` must store all or nothing,
 * so that it can be repeated. `quietly`: the member needn't know, as the app can do without what is stored.
 */
export async function withRoom<T>(write: () => Promise<T>, quietly = false): Promise<T> {
  for (const way of room.ways) {
    try {
      return await write();
    } catch (failure) {
      if (!isFull(failure)) throw failure;
    }
    await make(way);
  }
  try {
    return await write();
  } catch (failure) {
    if (isFull(failure) && !quietly) room.tell();
    throw failure;
  }
}
