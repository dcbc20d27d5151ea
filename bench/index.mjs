// Prints one line for each measurement: name, value, unit.
import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { installBrowser, installMissing, installSqlite } from '../scripts/install.mjs';

const measurement = /^\S+ [\d.]+ (x|kB|renders)$/;

/** Runs a command and prints only its measurements. The rest of its output is printed when it fails. */
async function run(command, ...args) {
  const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'], env });
  const otherOutput = [];
  child.stderr.on('data', (text) => otherOutput.push(String(text)));
  createInterface({ input: child.stdout }).on('line', (line) =>
    measurement.test(line) ? console.log(line) : otherOutput.push(`${line}\n`),
  );
  const status = await new Promise((end) => child.on('close', end));
  if (status === 0) return;
  console.error(otherOutput.join(''));
  process.exit(1);
}

installMissing();
installSqlite();
const env = {
  ...process.env,
  CI: '1',
  EXPO_NO_DOTENV: '1', // ignores .env, which holds the settings of release builds
  CHROMIUM: installBrowser() ?? '',
  // The benchmarks have a port of their own: the tests in `tests/journeys` may run at the same time.
  JOURNEY_PORT: '18300',
  EXPO_PUBLIC_SERVICE: 'http://localhost:18082',
};
await run('node', 'scripts/build.mjs', 'dist/test');
await run('npx', 'vitest', 'run', '--config', 'bench/vitest.config.mts');
