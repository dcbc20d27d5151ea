import { existsSync } from 'node:fs';
import { basename } from 'node:path';
import { life } from '../life/index.node';
import type { PhotoLibrary } from './types';

/** What a test's phone has in its album. */
export const saved: string[] = [];

export const photoLibrary: PhotoLibrary = {
  save: (path, ending) =>
    life.guard(
      Promise.resolve().then(() => {
        if (!existsSync(path)) throw new Error(`No such file: ${path}`);
        saved.push(`${basename(path)} as ${ending}`);
      }),
    ),
};
