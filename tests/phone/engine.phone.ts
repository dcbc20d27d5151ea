import { execFile } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { platform } from 'node:os';
import { promisify } from 'node:util';
import { expect, test } from 'vitest';
import { freshWorlds, openPhone } from './world';

freshWorlds();

const build = { darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' }[platform() as string];
const compiler = createRequire(import.meta.url).resolve(
  `hermes-compiler/hermesc/${build ?? 'linux64-bin/hermesc'}`,
);

const folder = 'dist/android/_expo/static/js/android';
const [file] = readdirSync(folder).filter((name) => name.endsWith('.js'));

/** Globals that only the browser code of libraries uses. */
const notOnPhones = ['Image', 'WebTransport'];

test('Hermes compiles the bundle, and the phone has every global that it uses', async () => {
  const options = ['-O0', '-emit-binary', '-out', 'dist/android/app.hbc', `${folder}/${file}`];
  const { stderr } = await promisify(execFile)(compiler, options, { maxBuffer: 2 ** 26 });
  const named = [...stderr.matchAll(/the variable "(.+?)" was not declared/g)].map(([, name]) => name);
  expect(named).toContain('setTimeout');

  const known = new Set(openPhone({ system: 'android' }).phone.globals());
  expect(named.filter((name) => !known.has(name)).sort()).toEqual(notOnPhones);
});

test('the bundle calls no function that Hermes lacks, not even in code that no test runs', () => {
  const lacking =
    /(\.(toSorted|groupBy|fromAsync|formatToParts|formatRange)|\bPromise\.try|new Intl\.(?!Collator|DateTimeFormat|NumberFormat)\w+)\(.*/g;
  expect(readFileSync(`${folder}/${file}`, 'utf8').match(lacking) ?? []).toEqual([]);
});
