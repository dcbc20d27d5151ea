// Everything that must hold, on a machine that has only Node.js and npm.
import { spawnSync } from 'node:child_process';
import { installBrowser, installMissing } from './install.mjs';

installMissing();
const browser = installBrowser();

const steps = [
  ['style', 'npx', ['biome', 'check', '.']],
  ['types', 'npx', ['tsc', '--noEmit']],
  ['tests', 'npx', ['vitest', 'run']],
  ['Android bundle', 'npx', ['expo', 'export', '--platform', 'android', '--output-dir', 'dist/android']],
  ['browser bundle', 'npx', ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web']],
  ['journeys', 'npx', ['vitest', 'run', '--config', 'tests/journeys/vitest.config.mts']],
];

const env = { ...process.env, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CHROMIUM: browser ?? '' };
// Journeys start their own service there, beside one that may be running.
env.EXPO_PUBLIC_SERVICE = 'http://localhost:18082';
let passed = 0;
for (const [name, command, args] of steps) {
  const began = Date.now();
  console.log(`\n── ${name}`);
  const { status } = spawnSync(command, args, { stdio: 'inherit', env });
  if (status !== 0) {
    console.log(`\n${name} failed\n${passed} passed, 1 failed`);
    process.exit(status ?? 1);
  }
  passed += 1;
  console.log(`── ${name}: ${Math.round((Date.now() - began) / 1000)} s`);
}
console.log(`\n${passed} passed, 0 failed`);
