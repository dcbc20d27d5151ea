import { beforeEach, expect, test, vi } from 'vitest';
import { RuntimeEnv } from '../src/core/enums';
import { ChatType } from '../src/models/chat';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const [leo, yueran] = ['10001', '10002'];

freshWorlds();
let client: Client;
beforeEach(async () => {
  client = await openClient();
  await client.signIn(leo);
  service.control.message(yueran, { to: leo, text: 'hello' });
  await vi.waitFor(async () => expect(await messages(client)).toBe(1));
});

const messages = async ({ chatDao }: Client) =>
  (await chatDao.queryPage(leo, yueran, ChatType.Private, 0, 9)).list.length;
const { dev, custom, staging, stagingBk, production } = RuntimeEnv;

test.each([
  ['in a build for members', false, dev],
  ['when it uses that one already', true, production],
  ['when custom addresses have no host', true, custom],
])('the app stays with its service: %s', async (_, debug, env) => {
  client.config.debug = debug;
  await client.stores.appStore.switchRuntimeEnv(env);
  expect([client.stores.appStore.isSocketConnect, await messages(client)]).toEqual([true, 1]);
});

test.each([
  ['switching to another service starts signed out and without messages', production, dev, 0],
  [
    'switching to another address of the same service keeps the login and the messages',
    staging,
    stagingBk,
    1,
  ],
])('%s', async (_, from, to, kept) => {
  client.config.debug = true;
  client.stores.appStore.setRuntimeEnv(from);
  client.stores.appStore.switchRuntimeEnv(to);
  // Each client has its own modules: this import loads a module of the client opened last.
  const { restarts } = await import('../src/platform/codeUpdate/index.node');
  await vi.waitFor(() => expect(restarts.count).toBe(1));

  client = await openClient({ folder: client.folder });
  client.config.debug = true;
  client.config.runTimeEnv = to;
  expect(await messages(client)).toBe(kept);
  const { secure } = await import('../src/platform/secure');
  expect(Boolean(await secure.get('token'))).toBe(kept === 1);
});
