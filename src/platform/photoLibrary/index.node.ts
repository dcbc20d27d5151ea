import { existsSync } from 'node:fs';
import { basename } from 'node:path';
import { life } from '../life/index.node';
import type { PhotoLibrary } from './types';

/** The files in the album of a test's phone. */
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
