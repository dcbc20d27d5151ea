import { readdirSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { test } from 'vitest';
import { journey } from '../tests/journeys/browser';
import { print } from './measure';

const bundle = 'dist/web';
const sizeOf = (paths: string[]) =>
  paths.reduce((sum, path) => sum + gzipSync(readFileSync(`${bundle}/${path}`)).length, 0) / 1000;

const j = journey();

test('what a browser loads before somebody can sign in', async () => {
  const page = await j.phone();
  await page.getByLabel('Phone number').waitFor();
  const loaded = await page.evaluate(() =>
    performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname),
  );
  // SQLite comes as files of its own: its worker, and the program that the worker loads.
  const database = (readdirSync(bundle, { recursive: true }) as string[]).filter((path) =>
    /\/worker-\w+\.js$|\.wasm$/.test(path),
  );
  const scripts = loaded.filter((path) => path.endsWith('.js') && !database.includes(path.slice(1)));
  print('first-load', sizeOf(scripts), 'kB');
  print('first-load-database', sizeOf(database), 'kB');
});
