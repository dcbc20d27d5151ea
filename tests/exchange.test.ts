import { expect, test, vi } from 'vitest';
import { ChatStatus, ChatType, type TextContent } from '../src/models/chat';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';

freshWorlds();

/** A member at a phone, in a chat with another one. */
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

/** What a patient member does with messages that show the warning sign. */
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
      // What was typed is stored at once; a restart then marks what had not gone out yet.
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

test('what was on its way when the line broke arrives by itself, in its order', async () => {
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

test('a service that sends everybody away, as it is about to start anew, sees them again', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0); // the first to come back
  const a = await open(leo, yueran);
  service.control.sockets(leo, 'end');
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(false));
  service.control.message(yueran, { to: leo, text: 'Still there?' });
  await vi.waitFor(async () => expect((await stored(a))[0].text).toBe('Still there?'));
});

test('a line that carries nothing to the service is replaced while a message still waits for its answer', async () => {
  const a = await open(leo, yueran);
  await vi.waitFor(async () => expect(await a.chatDao.firstWorldTime()).toBeGreaterThan(0)); // nothing else is asked
  a.config.socket.overtime = 8000;
  service.control.sockets(leo, 'lose-request');
  await a.chats.sendText(a.stores.privateChatStore, { text: 'Out of the lift' });
  const sent = { text: 'Out of the lift', status: ChatStatus.Success };
  await vi.waitFor(async () => expect((await stored(a))[0]).toMatchObject(sent));
});

test('what was being sent when the phone fell asleep goes out when it wakes', async () => {
  const a = await open(leo, yueran);
  a.config.socket.overtime = 5000;
  for (const trouble of ['refuse', 'cut'] as const) service.control.sockets(leo, trouble);
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(false));
  await a.chats.sendText(a.stores.privateChatStore, { text: 'Into the pocket' });
  await new Promise((resolve) => setTimeout(resolve, 200));
  service.control.sockets(leo, 'accept');
  Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 5000); // nothing runs
  const sent = { text: 'Into the pocket', status: ChatStatus.Success };
  await vi.waitFor(async () => expect((await stored(a))[0]).toMatchObject(sent));
});
