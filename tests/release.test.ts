import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

/** The environment without variables for the build. */
const shell = { ...process.env };
for (const name of Object.keys(shell)) if (name.startsWith('EXPO_PUBLIC_')) delete shell[name];
const hostsOf = (variables: object) => {
  const script = "console.log(require('./scripts/release.cjs').releaseHosts().join(' '))";
  const { status, stdout } = spawnSync(process.execPath, ['-e', script], { env: { ...shell, ...variables } });
  return status === 0 && String(stdout).trim();
};

/** The variables of all addresses that default to the service's address. */
const addresses = readFileSync('src/core/buildSettings.ts', 'utf8')
  .split('\n')
  .filter((line) => /\?\? (local|`\$\{local\})/.test(line))
  .map((line) => /EXPO_PUBLIC_\w+/.exec(line)![0]);
const all = Object.fromEntries(addresses.map((name) => [name, 'https://a.example/path']));

test.each([
  ['no variable', {}, false],
  ['an empty line in .env', { EXPO_PUBLIC_SERVICE: '' }, false],
  ['all addresses except one', { ...all, [addresses[3]]: undefined }, false],
  ['all addresses', all, 'https://a.example'],
  [
    'a service on this machine, if that is wanted',
    { EXPO_PUBLIC_SERVICE: 'http://localhost:8082' },
    'http://localhost:8082',
  ],
  [
    'a service with sockets and files elsewhere',
    {
      EXPO_PUBLIC_SERVICE: 'https://a.example',
      EXPO_PUBLIC_SOCKET: 'wss://b.example:8443/line',
      EXPO_PUBLIC_MEDIA_HOSTS: 'old.example, c.example',
    },
    'https://a.example https://b.example:8443 old.example c.example',
  ],
])('a release connects only to the hosts in its variables: %s', (_, variables, hosts) => {
  expect(hostsOf(variables)).toBe(hosts);
});

test.each(['a.example', 'https://a.example/', 'https://a.example/path', 'http://a.example', 'https://[::1]'])(
  'an address that can not be the service stops the release: %s',
  (service) => {
    expect(hostsOf({ EXPO_PUBLIC_SERVICE: service })).toBe(false);
  },
);

test('a release for phones without an address fails, and names the missing variable', () => {
  const bundle = [
    'expo',
    'export:embed',
    '--platform',
    'android',
    '--dev',
    'false',
    '--entry-file',
    'index.ts',
  ];
  const env = { ...shell, NODE_ENV: 'production' as const, EXPO_NO_DOTENV: '1', EXPO_OFFLINE: '1' };
  const { status, stderr, stdout } = spawnSync('npx', [...bundle, '--bundle-output', 'dist/none.js'], {
    env,
  });
  expect(status).not.toBe(0);
  expect(`${stdout}${stderr}`).toContain('EXPO_PUBLIC_SERVICE is missing');
}, 60_000);
