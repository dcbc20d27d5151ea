import { readdirSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { test } from 'vitest';
import { journey } from '../tests/journeys/browser';
import { slowLine } from './line';
import { numberField, scriptsUntil } from './loaded';
import { print } from './measure';

const bundle = 'dist/test';
const sizeOf = (paths: string[]) =>
  paths.reduce((sum, path) => sum + gzipSync(readFileSync(`${bundle}/${path}`)).length, 0) / 1000;

const j = journey(await slowLine());

test('the size of what a browser loads before a member can sign in', async () => {
  const page = await j.phone();
  const scripts = await scriptsUntil(page, numberField);
  // SQLite has two files of its own: its worker, and the WebAssembly that the worker loads.
  const database = (readdirSync(bundle, { recursive: true }) as string[]).filter((path) =>
    /\/worker-\w+\.js$|\.wasm$/.test(path),
  );
  print('first-load', sizeOf(scripts.map((address) => new URL(address).pathname)), 'kB');
  print('first-load-database', sizeOf(database), 'kB');
});
