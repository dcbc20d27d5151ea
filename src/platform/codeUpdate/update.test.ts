import { createHash } from 'node:crypto';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildSettings } from '../../core/buildSettings';
import { files } from '../files/index';
import { fetchPackage, lookForUpdate } from './update';

const code = 'newer code';
const answered = { status: 200, body: '' };
const asked: string[] = [];
let server: Server;
let address: string;

beforeAll(async () => {
  server = createServer((request, response) => {
    asked.push(request.url!);
    if (request.url === '/package') response.end(code);
    else response.writeHead(answered.status).end(answered.body);
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  buildSettings.updateServer = address;
  buildSettings.updateKey = 'key&1';
});
afterAll(() => server.close());

const update = {
  deploymentKey: 'key&1',
  description: 'Faster',
  label: 'v8',
  appVersion: '2.9.2',
  isMandatory: false,
  packageHash: createHash('sha256').update(code).digest('hex'),
  packageSize: code.length,
};
const running = { appVersion: '2.9.2', label: 'v7', clientId: 'phone' };

test.each([
  ['newer code', { updateInfo: { ...update, isAvailable: true, downloadURL: 'https://x/p' } }],
  ['a newer app', { updateInfo: { isAvailable: true, updateAppVersion: true, appVersion: '3.0.0' } }],
  ['nothing new', { updateInfo: { isAvailable: false } }],
  ['neither', {}],
])('lookForUpdate resolves to what the service announces: %s', async (what, body) => {
  Object.assign(answered, { status: 200, body: JSON.stringify(body) });
  const answer = await lookForUpdate(running, 'someone');
  const expected: Record<string, unknown> = {
    'newer code': { ...update, downloadUrl: 'https://x/p' },
    'a newer app': { newerApp: '3.0.0' },
  };
  expect(answer).toEqual(expected[what] ?? null);
  expect(asked.at(-1)).toBe(
    '/updateCheck?deploymentKey=key%261&appVersion=2.9.2&packageHash=&isCompanion=&label=v7&clientUniqueId=phone&target_user=someone',
  );
});

test('lookForUpdate rejects when the service refuses, instead of reporting that nothing is new', async () => {
  Object.assign(answered, { status: 503, body: 'later' });
  await expect(lookForUpdate(running, '')).rejects.toThrow('503: later');
});

test('a package is only accepted over HTTPS and with the announced hash; any other is deleted', async () => {
  const downloadUrl = `${address}package`;
  const path = await fetchPackage({ ...update, downloadUrl }, () => {});
  expect(await files.read(path)).toBe(code);

  const other = { ...update, downloadUrl, packageHash: '0'.repeat(64) };
  await expect(fetchPackage(other, () => {})).rejects.toThrow('not the one');
  expect(await files.list(files.cache)).toHaveLength(1);

  for (const host of ['localhost.example', 'localhost:80@stranger.example']) {
    const open = { ...update, downloadUrl: `http://${host}/package` };
    await expect(fetchPackage(open, () => {})).rejects.toThrow('HTTPS');
  }
});
