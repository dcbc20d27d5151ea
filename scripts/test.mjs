// Everything that must hold, on a machine that has only Node.js and npm. `npm test -- android phones` runs these steps.
import { spawn } from 'node:child_process';
import { installMissing } from './install.mjs';

installMissing();

const bundle = (platform, ...options) => [
  platform,
  ['npx', 'expo', 'export', '--platform', platform, '--output-dir', `dist/${platform}`, ...options],
];
/** Node.js runs the phones' code, too, and names in it tell where it failed. */
const readable = ['--no-bytecode', '--no-minify'];

const wanted = process.argv.slice(2);

/** The steps of a row don't need each other and run side by side. */
const rows = [
  [
    ['style', ['npx', 'biome', 'check', '.']],
    ['types', ['npx', 'tsc', '--noEmit']],
    ['tests', ['npx', 'vitest', 'run']],
    // The code that ships: Android's as it is, the iPhone's with the toolkit's own warnings, and the browser's.
    bundle('android', ...readable),
    bundle('ios', ...readable, '--dev'),
    ['web', ['node', 'scripts/build.mjs', 'dist/test']],
  ],
  [
    ['journeys', ['npx', 'vitest', 'run', '--config', 'tests/journeys/vitest.config.mts']],
    ['phones', ['npx', 'vitest', 'run', '--config', 'tests/phone/vitest.config.mts']],
  ],
];

const env = {
  ...process.env,
  CI: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_DOTENV: '1', // it holds the settings of builds for members
  // Journeys and phones start their own services, beside one that may be running.
  EXPO_PUBLIC_SERVICE: 'http://localhost:18082',
};

/** True when it has passed. What it says comes in one piece. */
const run = ([name, [command, ...args]]) =>
  new Promise((resolve) => {
    const began = Date.now();
    const said = [];
    const step = spawn(command, args, { env });
    for (const stream of [step.stdout, step.stderr]) stream.on('data', (text) => said.push(text));
    step.on('close', (code) => {
      const seconds = Math.round((Date.now() - began) / 1000);
      console.log(`\n── ${name}\n${Buffer.concat(said)}── ${name}: ${code ? 'failed' : `${seconds} s`}`);
      resolve(code === 0);
    });
  });

let passed = 0;
for (const row of rows) {
  const results = await Promise.all(row.filter(([name]) => !wanted.length || wanted.includes(name)).map(run));
  const failed = results.filter((result) => !result).length;
  passed += results.length - failed;
  if (failed) {
    console.log(`\n${passed} passed, ${failed} failed`);
    process.exit(1);
  }
}
console.log(`\n${passed} passed, 0 failed`);
