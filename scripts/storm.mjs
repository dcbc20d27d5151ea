// npm run storm -- 50: as many storms as asked for. Then ten thousand odd events and answers, half of them with the
// pages of the phone app in front, and everything on every page is pressed.
// npm run storm -- 1 37: only the storm with that seed.
// ODDITIES=50 PRESSES=2 npm run storm -- 1: a breeze, to see that it all works.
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
