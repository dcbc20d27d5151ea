import { cpSync, existsSync, mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { life } from '../life/index.node';
import type { Files } from './types';

const sizeOf = (path: string): number => {
  const entry = statSync(path, { throwIfNoEntry: false });
  if (!entry?.isDirectory()) return entry?.size ?? 0;
  return readdirSync(path).reduce((sum, name) => sum + sizeOf(join(path, name)), 0);
};

const step = async <Result>(work: () => Result | Promise<Result>): Promise<Result> =>
  life.guard(Promise.resolve().then(work));

/** Runs `write`, unless the test has ended this client: a killed app changes no files. */
const change = (path: string, write: () => void) =>
  step(() => {
    if (life.ended) return;
    mkdirSync(dirname(path), { recursive: true });
    write();
  });

export const files: Files = {
  documents: join(life.folder, 'documents'),
  cache: join(life.folder, 'cache'),
  exists: (path) => step(() => existsSync(path)),
  size: (path) => step(() => sizeOf(path)),
  list: (folder) => step(() => (existsSync(folder) ? readdirSync(folder) : [])),
  read: (path, as = 'text') => step(() => readFile(path, as === 'text' ? 'utf8' : 'base64')),
  bytes: (path) => step(async () => new Uint8Array(await readFile(path))),
  part: async (path, at, length) => (await files.bytes(path)).slice(at, at + length),
  write: (path, content, as = 'text') =>
    change(path, () => writeFileSync(path, content, as === 'text' ? 'utf8' : 'base64')),
  async compose(path, pieces, source) {
    const whole = await files.bytes(source);
    const parts = pieces.map((piece) => (Array.isArray(piece) ? whole.subarray(...piece) : piece));
    await change(path, () => writeFileSync(path, Buffer.concat(parts)));
  },
  copy: (from, to) => change(to, () => cpSync(from, to)),
  remove: (path) => change(path, () => rmSync(path, { recursive: true, force: true })),
  async download(url, path, onProgress, signal) {
    const response = await life.guard(fetch(url, { signal }));
    if (!response.ok) throw new Error(`${response.status} ${url}`);
    const bytes = new Uint8Array(await life.guard(response.arrayBuffer()));
    onProgress?.(bytes.length, bytes.length);
    await change(path, () => writeFileSync(path, bytes));
  },
};
