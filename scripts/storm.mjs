// npm run storm -- 50: as many storms as asked for. npm run storm -- 1 37: the one with that seed.
import { spawnSync } from 'node:child_process';

const [storms = '10', first = '1'] = process.argv.slice(2);
const { status } = spawnSync('npx', ['vitest', 'run', 'tests/storm.test.ts'], {
  stdio: 'inherit',
  env: { ...process.env, STORMS: storms, FIRST_STORM: first },
});
process.exit(status ?? 1);
