import { expect, test, vi } from 'vitest';
import { ChatStatus, ChatType, type TextContent } from '../src/models/chat';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';

freshWorlds();

/** Signs a member in on a new phone, or restarts the app on the phone with this `folder`; opens a chat. */
async function open(id: string, other: string, folder?: string): Promise<Client> {
  const client = await openClient({ folder });
  client.config.socket.overtime = 1000;
  await (folder ? client.start() : client.signIn(id));
  await client.chats.startChat(client.stores.privateChatStore, other);
  return client;
}

async function stored(client: Client) {
  const { selfStore, privateChatStore } = client.stores;
  const { target } = privateChatStore.message!;
  const { list } = await client.chatDao.queryPage(selfStore.userInfo!.id, target, ChatType.Private, 0, 9999);
  return list.map((chat) => ({ ...chat, text: (chat.content as TextContent).text }));
}

/** Sends all messages again that are marked as failed, as a member can. */
async function resendFailed(client: Client): Promise<void> {
  for (const chat of await stored(client))
    if (chat.status === ChatStatus.Fail) client.chats.resend(client.stores.privateChatStore, chat);
}

test('a hundred messages each way, with a cut socket and a restart in the middle, arrive once each', async () => {
  const a = await open(leo, yueran);
  let b = await open(yueran, leo);
  const before = (await stored(b)).map(({ text }) => text);

  const said: string[] = [];
  const say = (client: Client, text: string) => {
    said.push(text);
    client.chats.sendText(client.stores.privateChatStore, { text });
  };
  for (let i = 0; i < 100; i++) {
    say(a, `a${i}`);
    say(b, `b${i}`);
    if (i === 30) service.control.sockets(leo, 'cut');
    if (i === 60) {
      // Messages are stored at once; those that were not sent yet are marked as failed after the restart.
      await vi.waitFor(async () => expect((await stored(b)).some(({ text }) => text === 'b60')).toBe(true));
      b.kill();
      b = await open(yueran, leo, b.folder);
    }
  }

  await vi.waitFor(
    async () => {
      await Promise.all([a, b].map(resendFailed));
      for (const client of [a, b])
        expect((await stored(client)).map(({ text }) => text).sort()).toEqual([...before, ...said].sort());
    },
    { timeout: 15_000, interval: 500 },
  );
});

test('messages that were being sent when the connection broke arrive in their order', async () => {
  const a = await open(leo, yueran);
  const b = await open(yueran, leo);
  a.config.socket.overtime = 10_000;
  const before = (await stored(b)).length;
  const said = Array.from({ length: 60 }, (_, index) => `line ${index}`);
  for (const [index, text] of said.entries()) {
    await a.chats.sendText(a.stores.privateChatStore, { text });
    if (index % 20 === 10) service.control.sockets(leo, 'cut');
  }
  await vi.waitFor(async () => expect((await stored(b)).length).toBe(before + said.length));
  const heard = (await stored(b)).map(({ text }) => text);
  expect(heard.filter((text) => text?.startsWith('line')).reverse()).toEqual(said);
  await vi.waitFor(async () =>
    expect((await stored(a)).filter(({ status }) => status !== ChatStatus.Success)).toEqual([]),
  );
});

test('the app connects again after the service has closed the connection for a restart', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0); // the app connects again without a random delay
  const a = await open(leo, yueran);
  service.control.sockets(leo, 'end');
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(false));
  service.control.message(yueran, { to: leo, text: 'Still there?' });
  await vi.waitFor(async () => expect((await stored(a))[0].text).toBe('Still there?'));
});

test('a dead connection is replaced while a message still waits for its response', async () => {
  const a = await open(leo, yueran);
  // Waits for the requests that the app makes when it starts: only what the test sends may get lost.
  await vi.waitFor(async () => expect(await a.chatDao.firstWorldTime()).toBeGreaterThan(0));
  a.config.socket.overtime = 8000;
  service.control.sockets(leo, 'lose-request');
  await a.chats.sendText(a.stores.privateChatStore, { text: 'Out of the lift' });
  const sent = { text: 'Out of the lift', status: ChatStatus.Success };
  await vi.waitFor(async () => expect((await stored(a))[0]).toMatchObject(sent));
});

test('a message that was being sent when the phone fell asleep is sent when it wakes up', async () => {
  const a = await open(leo, yueran);
  a.config.socket.overtime = 5000;
  for (const trouble of ['refuse', 'cut'] as const) service.control.sockets(leo, trouble);
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(false));
  await a.chats.sendText(a.stores.privateChatStore, { text: 'Into the pocket' });
  await new Promise((resolve) => setTimeout(resolve, 200));
  service.control.sockets(leo, 'accept');
  Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 5000); // blocks all JavaScript, as sleep does
  const sent = { text: 'Into the pocket', status: ChatStatus.Success };
  await vi.waitFor(async () => expect((await stored(a))[0]).toMatchObject(sent));
});
