import { withTimeout } from '../utils/withTimeout';

/**
 * A phone without room. Whatever can be loaded again goes first; who still finds no room hears of it. The layers above
 * know what can go, and install it here.
 */
interface Room {
  /** What can go, the least missed first. */
  ways: (() => Promise<unknown>)[];
  tell(): void;
}

let room: Room = { ways: [], tell() {} };

export function installRoom(how: Room): void {
  room = how;
}

/**
 * In the words of SQLite, of the phones' files and of browsers, where SQLite only learns that it could not write. An
 * iPhone speaks the member's language.
 */
const full =
  /disk is full|disk I\/O error|no space left|ENOSPC|out of space|enough (free )?space|quota|空[间間]/i;
export const isFull = (failure: unknown) => full.test(String(failure));

/** Milliseconds. What makes room writes, too, and must not wait for itself. */
const patience = 3000;
const making = new Map<() => Promise<unknown>, Promise<unknown>>();

function make(way: () => Promise<unknown>): Promise<unknown> {
  const work = making.get(way) ?? way().finally(() => making.delete(way));
  making.set(way, work);
  return withTimeout(patience, work).catch(() => {});
}

/**
 * Writes something that must last. It is written whole or not at all, so that it can be tried once more. `quietly`:
 * the app knows it without the phone as well.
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
