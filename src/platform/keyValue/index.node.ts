import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { life } from '../life/index.node';
import type { KeyValueStore } from './types';

const file = () => join(life.folder, 'settings.json');
const readText = () => (existsSync(file()) ? readFileSync(file(), 'utf8') : '{}');
const read = (): Record<string, string> => JSON.parse(readText());

function change(how: (all: Record<string, string>) => void): Promise<void> {
  if (!life.ended) {
    const before = readText();
    const all = JSON.parse(before);
    how(all);
    const after = JSON.stringify(all);
    if (after !== before) writeFileSync(file(), after);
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
