// npm test: runs all checks and tests; needs nothing but Node.js and npm. `npm test -- android phones` runs
// only these steps.
import { spawn } from 'node:child_process';
import { installMissing } from './install.mjs';

/** Each of Metro's workers loads Babel and warms it up: with six, a bundle takes half as much work again. */
const fewWorkers = '--max-workers 2';
const bundle = (platform, ...options) =>
  `npx expo export --platform ${platform} --output-dir dist/${platform} ${fewWorkers} ${options.join(' ')}`;
/**
 * Options for the phone apps' bundles, which tests run in Node.js: with readable names, a stack trace tells
 * where an app fails.
 */
const readable = ['--no-bytecode', '--no-minify'];
const vitest = 'npx vitest run';

/**
 * All steps, in the order in which they start if they can. A step waits for those that it `needs`, and until as
 * much of the processors is free as it takes: `load`, in percent. Too many at once would slow each other down
 * until tests run out of time.
 */
const steps = {
  web: { load: 15, command: `node scripts/build.mjs dist/test ${fewWorkers}` },
  // `--dev` makes React Native print its warnings. Android's bundle is built without it, like a release.
  android: { load: 15, command: bundle('android', ...readable) },
  ios: { load: 15, command: bundle('ios', ...readable, '--dev') },
  style: { load: 5, command: 'npx biome check .' },
  types: { load: 5, command: 'npx tsc --noEmit' },
  tests: { load: 25, installs: 'sqlite', command: `${vitest} --maxWorkers=50%` },
  journeys: {
    load: 50,
    installs: 'browsers',
    needs: ['web'],
    command: `${vitest} --config tests/journeys/vitest.config.mts`,
  },
  phones: {
    load: 25,
    installs: 'sqlite',
    needs: ['android', 'ios'],
    command: `${vitest} --config tests/phone/vitest.config.mts`,
  },
  // What only tests need is installed with the first of them. That takes no time when it's there.
  sqlite: { load: 0, command: 'node scripts/installSqlite.mjs' },
  browsers: { load: 0, command: 'node scripts/installBrowsers.mjs' },
};

const wanted = process.argv.slice(2);
const unknown = wanted.find((name) => !(name in steps));
if (unknown) {
  console.error(`There is no step "${unknown}". These are all: ${Object.keys(steps).join(', ')}`);
  process.exit(1);
}

installMissing();

const env = {
  ...process.env,
  CI: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_DOTENV: '1', // .env holds the settings of release builds
  // The tests replace this address by that of the service that they start.
  EXPO_PUBLIC_SERVICE: 'http://localhost:18082',
};

/** Runs a step, and prints its whole output at once. */
const run = (name) =>
  new Promise((resolve) => {
    const began = Date.now();
    const output = [];
    const [command, ...args] = steps[name].command.split(' ');
    const step = spawn(command, args, { env });
    for (const stream of [step.stdout, step.stderr]) stream.on('data', (text) => output.push(text));
    step.on('close', (code) => {
      const seconds = Math.round((Date.now() - began) / 1000);
      const result = code === 0 ? `${seconds} s` : 'failed';
      console.log(`\n── ${name}\n${Buffer.concat(output)}── ${name}: ${result}`);
      running.delete(name);
      (code === 0 ? passed : failed).push(name);
      resolve();
    });
  });

const chosen = wanted.length ? wanted : Object.keys(steps);
const waiting = new Set([...chosen, ...chosen.flatMap((name) => steps[name].installs ?? [])]);
const running = new Map();
const passed = [];
const failed = [];

const needsOf = ({ installs = [], needs = [] }) => needs.concat(installs);

/** Of a needed step that nobody asked for, the result of an earlier `npm test` is used. */
function canStart(step) {
  const busy = [...running.keys()].reduce((sum, name) => sum + steps[name].load, 0);
  const isFree = !busy || busy + step.load <= 100;
  return isFree && !needsOf(step).some((name) => waiting.has(name) || running.has(name));
}

function startWhatCan() {
  for (const name of waiting) {
    const broken = needsOf(steps[name]).find((need) => failed.includes(need));
    if (!broken && !canStart(steps[name])) continue;
    waiting.delete(name);
    if (broken) console.log(`\n── ${name}: not run, because ${broken} failed`);
    else running.set(name, run(name));
  }
}

for (startWhatCan(); running.size; startWhatCan()) await Promise.race(running.values());

console.log(`\n${passed.length} passed, ${failed.length} failed`);
process.exitCode = failed.length ? 1 : 0; // lets the output reach the end of a pipe
