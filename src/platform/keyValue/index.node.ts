import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { life } from '../life/index.node';
import type { KeyValueStore } from './types';

const file = () => join(life.folder, 'settings.json');
const read = (): Record<string, string> =>
  existsSync(file()) ? JSON.parse(readFileSync(file(), 'utf8')) : {};

function change(how: (all: Record<string, string>) => void): Promise<void> {
  if (!life.ended) {
    const all = read();
    how(all);
    writeFileSync(file(), JSON.stringify(all));
  }
  return life.guard(Promise.resolve());
}

export const keyValue: KeyValueStore = {
  get: (key) => life.guard(Promise.resolve(read()[key] ?? null)),
  set: (key, value) =>
    change((all) => {
      all[key] = value;
    }),
  remove: (...keys) =>
    change((all) => {
      for (const key of keys) delete all[key];
    }),
  keys: () => life.guard(Promise.resolve(Object.keys(read()))),
  clear: () =>
    change((all) => {
      for (const key of Object.keys(all)) delete all[key];
    }),
};
