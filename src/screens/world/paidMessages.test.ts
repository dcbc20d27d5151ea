import { beforeEach, expect, test, vi } from 'vitest';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { ChatStatus } from '../../models/chat/enums';

const leo = '10001';
freshWorlds();
let client: Client;
let paid: typeof import('./paidMessages').paidMessages;
beforeEach(async () => {
  client = await openClient({ answers: ['confirm', 'confirm', 'confirm'] });
  paid = (await import('./paidMessages')).paidMessages;
  await client.signIn(leo);
  await client.chats.startChat(client.stores.worldChatStore, 'world');
  await vi.waitFor(() => expect(client.stores.appStore.backendConfig).toBeDefined());
  client.seen.length = 0;
});

const last = () => client.stores.worldChatStore.message!.list.findLast(({ sender }) => sender === leo)!;

test('the member is asked before he pays for a message; blank text is not sent', async () => {
  await paid.sendText('  ');
  expect(client.seen).toEqual([['ask', undefined, 'Cannot send blank message']]);

  await paid.sendText('Hello');
  expect(client.seen.at(-1)).toContain('Send Message');
  await vi.waitFor(() =>
    expect(last()).toMatchObject({ content: { text: 'Hello' }, status: ChatStatus.Success }),
  );
});

test('a message is not sent at a price that has risen; the next one asks again', async () => {
  const { appStore } = client.stores;
  await client.switchOffQuestion('world_channel_pay_text', 'worldchat_diamond_cost_1');
  const diamonds = () => Number(service.control.change(leo, {}).diamond);
  const before = diamonds();
  client.config.settingsStay = 0;
  const dearer = { ...appStore.backendConfig, worldchat_diamond_cost_1: 50 };
  service.control.faults({ path: '/config', status: 200, body: dearer, times: 99 });

  await paid.sendText('Hello');
  await vi.waitFor(() => expect(last().status).toBe(ChatStatus.Fail));
  expect(client.seen).toEqual([
    ['toast', 'The price has changed: it is 50 diamonds now. Please confirm again.', 'meanwhile'],
  ]);
  expect(diamonds()).toBe(before);

  await paid.sendText('Hello again');
  expect(client.seen.at(-1)).toContain('Send Message');
  await vi.waitFor(() => expect(last().status).toBe(ChatStatus.Success));
});

test('a refusal offers more diamonds and updates the price, and the next message asks again', async () => {
  const { selfStore, appStore } = client.stores;
  await client.switchOffQuestion('world_channel_pay_text', 'worldchat_diamond_cost_1');
  service.control.change(leo, { diamond: 0 }); // spent on another phone
  await paid.sendText('Hello');
  await vi.waitFor(() => expect(last().status).toBe(ChatStatus.Fail));
  expect(client.seen).toEqual([]);

  appStore.updateBackendConfig({ worldchat_diamond_cost_1: 1 });
  paid.refused(client.events.worldChatEvent!);
  expect(client.seen.map(([did, what]) => [did, what])).toEqual([
    ['toast', 'Insufficient funds, please top up your balance.'],
    ['show', 'purchase'],
  ]);
  expect(appStore.backendConfig?.worldchat_diamond_cost_1).toBeGreaterThan(1);
  await vi.waitFor(async () => expect(await selfStore.getRemindSwitcher('world_channel_pay_text')).toBe(0));
});
