// A storm is a random test: two members exchange messages while connections break and apps restart.
// npm run storm -- 50: runs 50 storms. Then it sends ten thousand malformed events and responses, half of
// them while the phone app shows its pages, and presses every control on every page.
// npm run storm -- 1 37: runs only the storm with seed 37.
// ODDITIES=50 PRESSES=2 npm run storm -- 1: a short run, to see that everything works.
import { spawnSync } from 'node:child_process';

const [storms = '10', first] = process.argv.slice(2);
const env = {
  ODDITIES: '5000',
  PRESSES: '1000',
  ...process.env,
  STORMS: storms,
  FIRST_STORM: first ?? '1',
};
const all = [
  ['npx', 'vitest', 'run', 'tests/storm.test.ts', 'tests/odd.test.ts'],
  ['node', 'scripts/test.mjs', 'android', 'ios', 'phones'],
];
const runs = first ? [['npx', 'vitest', 'run', 'tests/storm.test.ts']] : all;
for (const [command, ...args] of runs) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', env });
  if (status !== 0) process.exit(status ?? 1);
}
