import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Service, startService } from '../service/service';
import { type Client, newClient } from './client';

const leo = '10001';
const yueran = '10002';

let service: Service;
beforeEach(async () => {
  service = await startService({ port: 0, quiet: true });
});
afterEach(() => service.stop());

async function texts(client: Client, with_: string): Promise<string[]> {
  const self = client.stores.selfStore.userInfo!.id;
  const { list } = await client.chatDao.queryPage(self, with_, 1, 0, 10_000);
  return list.map((chat) => (chat.content as { text: string }).text);
}

test('a hundred messages each way, with a cut socket and a restart in the middle, arrive once each', async () => {
  const a = await newClient(service);
  await a.signIn(leo);
  let b = await newClient(service);
  await b.signIn(yueran);
  await a.chats.startChat(a.stores.privateChatStore, yueran);
  await b.chats.startChat(b.stores.privateChatStore, leo);

  const said: string[] = [];
  for (let i = 0; i < 100; i++) {
    for (const [client, name] of [
      [a, 'a'],
      [b, 'b'],
    ] as const) {
      const text = `${name}${i}`;
      said.push(text);
      client.chats.sendText(client.stores.privateChatStore, { text });
    }
    if (i === 30) service.control.sockets(leo, 'cut');
    if (i === 60) {
      await vi.waitFor(async () =>
        expect((await texts(a, yueran)).filter((t) => t[0] === 'b')).toHaveLength(61),
      );
      b.kill();
      b = await newClient(service, { folder: b.folder });
      await b.start();
      await b.chats.startChat(b.stores.privateChatStore, leo);
    }
  }

  await vi.waitFor(
    async () => {
      for (const [client, other] of [
        [a, yueran],
        [b, leo],
      ] as const)
        expect((await texts(client, other)).filter((text) => said.includes(text)).sort()).toEqual(
          [...said].sort(),
        );
    },
    { timeout: 15_000 },
  );
  a.kill();
  b.kill();
});
