// npm test: runs all checks and tests; needs nothing but Node.js and npm. `npm test -- android phones` runs
// only these steps.
import { spawn } from 'node:child_process';
import { installMissing } from './install.mjs';

installMissing();

const bundle = (platform, ...options) => [
  platform,
  ['npx', 'expo', 'export', '--platform', platform, '--output-dir', `dist/${platform}`, ...options],
];
/**
 * Options for the phone apps' bundles, which tests run in Node.js: with readable names, a stack trace tells
 * where an app fails.
 */
const readable = ['--no-bytecode', '--no-minify'];

const wanted = process.argv.slice(2);

/** The steps of a row are independent of each other and run in parallel. */
const rows = [
  [
    ['style', ['npx', 'biome', 'check', '.']],
    ['types', ['npx', 'tsc', '--noEmit']],
    ['tests', ['npx', 'vitest', 'run']],
    // `--dev` makes React Native print its warnings. Android's bundle is built without it, like a release.
    bundle('android', ...readable),
    bundle('ios', ...readable, '--dev'),
    ['web', ['node', 'scripts/build.mjs', 'dist/test']],
    ['browsers', ['node', 'scripts/installBrowsers.mjs']],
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
  EXPO_NO_DOTENV: '1', // .env holds the settings of release builds
  // The tests replace this address by that of the service that they start.
  EXPO_PUBLIC_SERVICE: 'http://localhost:18082',
};

/** Runs a step, prints its whole output at once, and resolves to whether it has passed. */
const run = ([name, [command, ...args]]) =>
  new Promise((resolve) => {
    const began = Date.now();
    const output = [];
    const step = spawn(command, args, { env });
    for (const stream of [step.stdout, step.stderr]) stream.on('data', (text) => output.push(text));
    step.on('close', (code) => {
      const seconds = Math.round((Date.now() - began) / 1000);
      console.log(`\n── ${name}\n${Buffer.concat(output)}── ${name}: ${code ? 'failed' : `${seconds} s`}`);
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
