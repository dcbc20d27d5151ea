/**
 * A phone without room. Whatever can be loaded again goes first; who still finds no room hears of it. The layers above
 * know what can go, and install it here.
 */
interface Room {
  make(): Promise<void>;
  tell(): void;
}

let room: Room = { make: async () => {}, tell() {} };

export function installRoom(how: Room): void {
  room = how;
}

/** In the words of SQLite, of the phones' files and of browsers. */
const full = /disk is full|no space left|ENOSPC|enough (free )?space|quota/i;
const isFull = (failure: unknown) => full.test(String(failure));

/** Milliseconds. What makes room writes, too, and must not wait for itself. */
const patience = 3000;
let making: Promise<unknown> | undefined;

function makeRoom(): Promise<unknown> {
  making ??= Promise.race([
    room.make().catch(() => {}),
    new Promise((resolve) => setTimeout(resolve, patience)),
  ]).finally(() => {
    making = undefined;
  });
  return making;
}

/** Writes something that must last. It is written whole or not at all, so that it can be tried once more. */
export async function withRoom<T>(write: () => Promise<T>): Promise<T> {
  try {
    return await write();
  } catch (failure) {
    if (!isFull(failure)) throw failure;
  }
  await makeRoom();
  try {
    return await write();
  } catch (failure) {
    if (isFull(failure)) room.tell();
    throw failure;
  }
}
