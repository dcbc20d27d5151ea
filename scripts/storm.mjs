// npm run storm -- 50: as many storms as asked for, then ten thousand odd events and answers.
import { spawnSync } from 'node:child_process';

const [storms = '10'] = process.argv.slice(2);
const { status } = spawnSync('npx', ['vitest', 'run', 'tests/storm.test.ts', 'tests/odd.test.ts'], {
  stdio: 'inherit',
  env: { ...process.env, STORMS: storms, ODDITIES: '10000' },
});
process.exit(status ?? 1);
