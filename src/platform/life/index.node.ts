import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/**
 * The run of one client in a test. Whatever the client waits for passes through `guard`: after `end`, these
 * promises never settle, as if the phone had killed the app.
 */
let ended = false;
const endings: (() => void)[] = [];
const never = new Promise<never>(() => {});

export const life = {
  /** Where this client's "phone" keeps its files; a client started on the same folder finds them again. */
  folder: process.env.CORVIDA_FOLDER ?? mkdtempSync(join(tmpdir(), 'corvida-')),
  guard: <T>(work: Promise<T>): Promise<T> =>
    work.then(
      (value) => (ended ? never : value),
      (failure) => (ended ? never : Promise.reject(failure)),
    ),
  get ended(): boolean {
    return ended;
  },
  /** Work that must stop with the client: sockets, files, timers. */
  atEnd(stop: () => void): void {
    endings.push(stop);
  },
  end(): void {
    ended = true;
    for (const stop of endings.splice(0)) stop();
  },
};
