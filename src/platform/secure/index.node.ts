import { chmodSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { life } from '../life/index.node';
import type { SecureStore } from './types';

/** A test's "keychain": a file beside the settings, so that a client started again is still signed in. */
const file = () => join(life.folder, 'keychain.json');
const read = (): Record<string, string> =>
  existsSync(file()) ? JSON.parse(readFileSync(file(), 'utf8')) : {};

function write(key: string, value?: string): Promise<void> {
  if (!life.ended) {
    writeFileSync(file(), JSON.stringify({ ...read(), [key]: value }));
    chmodSync(file(), 0o600);
  }
  return life.guard(Promise.resolve());
}

export const secure: SecureStore = {
  get: (key) => life.guard(Promise.resolve(read()[key] ?? null)),
  set: write,
  remove: (key) => write(key),
};
