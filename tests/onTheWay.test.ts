import { afterEach, expect, test, vi } from 'vitest';
import { Flag } from '../src/core/enums';
import { sleep } from '../src/core/sleep';
import { type Chat, ChatContentType, ChatGiftStatus, ChatStatus, ChatType } from '../src/models/chat';
import type { Client } from './client';
import { type Kind, textOf } from './simulatedMember';
import { freshWorlds, openClient, service } from './world';

// Tests of messages and gifts whose state the phone doesn't know for a while: it must not guess, and both
// phones must agree in the end.

const [leo, yueran, grace] = ['10001', '10002', '10003'];
const day = 86_400_000;

freshWorlds();
afterEach(() => void vi.useRealTimers());

async function phoneOf(id: string, folder?: string): Promise<Client> {
  const client = await openClient({ folder });
  client.config.socket.overtime = 500;
  await (folder ? client.start() : client.signIn(id));
  if (folder) return client;
  // Waits for the requests that the app makes when it starts: only what the test sends may get lost.
  await vi.waitFor(async () => expect(await client.chatDao.firstWorldTime()).toBeGreaterThan(0));
  await sleep(100);
  return client;
}

async function stored(client: Client, target: string, kind: Kind = ChatType.Private): Promise<Chat[]> {
  const { id } = client.stores.selfStore.userInfo!;
  return (await client.chatDao.queryPage(id, target, kind, 0, 99)).list.reverse();
}
const newest = async (client: Client, target: string) => (await stored(client, target)).at(-1)!;

const row = ({ stores }: Client, target: string) =>
  stores.privateChatHistoryStore.getHistoryByTarget(target, ChatType.Private);

const lineOf = (id: string, ...actions: Parameters<typeof service.control.sockets>[1][]) => {
  for (const action of actions) service.control.sockets(id, action);
};
const isOffline = ({ stores }: Client) =>
  vi.waitFor(() => expect(stores.appStore.isSocketConnect).toBe(false));

async function restarted(client: Client): Promise<Client> {
  client.kill();
  return phoneOf('', client.folder);
}

// ── Gifts ───────────────────────────────────────────────────────────────────────────────────────────────────

test.each<[string, (phone: Client) => Promise<Client>]>([
  ['on the next phone', () => phoneOf(leo)],
  [
    'after the chat was deleted',
    async (phone) => {
      await phone.chats.removeChat(ChatType.Private, yueran);
      return phone;
    },
  ],
  ['on the phone that still has it', async (phone) => phone],
])('a gift can be opened %s, because the reminder contains it', async (_, goOn) => {
  const giver = await phoneOf(yueran);
  const first = await phoneOf(leo);
  await giver.friendApi.sendGift({ gift_id: 1, receiver_id: leo, num: 1, private_flag: Flag.no });
  await vi.waitFor(() => expect(row(first, yueran)?.unWrapGiftNum).toBe(1));
  const phone = await goOn(first);
  service.control.clock({ by: day });

  const [gift, reminder] = await vi.waitFor(async () => {
    const last = (await stored(phone, yueran)).slice(-2);
    expect(last.map(({ contentType }) => contentType)).toEqual([
      ChatContentType.Gift,
      ChatContentType.System,
    ]);
    return last;
  });
  expect(reminder.sender).toBe('system');
  await vi.waitFor(() => expect(row(phone, yueran)?.unWrapGiftNum).toBe(1));
  await phone.actions.openGift(gift as never);
  await phone.actions.showGift(gift as never);
  expect((await stored(phone, yueran)).at(-2)?.content).toMatchObject({ status: ChatGiftStatus.Unwrapped });
  expect(service.control.gifts(leo, yueran).at(-1)?.state).toBe('opened');
  await vi.waitFor(() => expect(row(phone, yueran)?.unWrapGiftNum).toBe(0));
});

test('a gift that was never opened is shown as expired on both phones', async () => {
  const phones = [await phoneOf(yueran), await phoneOf(leo)];
  await phones[0].chats.startChat(phones[0].stores.privateChatStore, leo);
  await phones[0].friendApi.sendGift({ gift_id: 1, receiver_id: leo, num: 1, private_flag: Flag.no });
  await vi.waitFor(() => expect(row(phones[1], yueran)?.unWrapGiftNum).toBe(1));
  service.control.clock({ by: 2 * day });
  for (const [phone, other] of [
    [phones[0], leo],
    [phones[1], yueran],
  ] as const)
    await vi.waitFor(async () => {
      const gift = (await stored(phone, other)).find(
        ({ contentType }) => contentType === ChatContentType.Gift,
      );
      expect(gift?.content).toMatchObject({ status: ChatGiftStatus.Expired });
      expect(row(phone, other)?.unWrapGiftNum).toBe(0);
    });
});

// ── Messages ────────────────────────────────────────────────────────────────────────────────────────────────

test.each([
  ['had arrived', 'lose-answer'],
  ['got lost', 'lose-request'],
] as const)(
  'a message that %s when the app ended stays "being sent" until the service has confirmed it',
  async (_, trouble) => {
    const b = await phoneOf(yueran);
    let a = await phoneOf(leo);
    await a.chats.startChat(a.stores.privateChatStore, yueran);
    a.config.socket.overtime = 30_000;
    lineOf(leo, trouble);
    a.chats.sendText(a.stores.privateChatStore, { text: 'Still here?' });
    if (trouble === 'lose-answer') await vi.waitFor(() => expect(row(b, leo)?.unReadNum).toBe(1));
    else await vi.waitFor(() => expect(service.control.lost(leo)).toHaveLength(1));

    lineOf(leo, 'refuse');
    a = await restarted(a);
    expect(await newest(a, yueran)).toMatchObject({ status: ChatStatus.Loading });
    lineOf(leo, 'accept');
    await vi.waitFor(async () =>
      expect(await newest(a, yueran)).toMatchObject({ status: ChatStatus.Success }),
    );
    await vi.waitFor(() => expect(row(b, leo)?.unReadNum).toBe(1));
    expect((await stored(b, leo)).map(textOf)).toEqual(['Still here?']);
  },
);

test('a message whose response was lost is not marked as failed while the phone is offline', async () => {
  const [a, b] = [await phoneOf(leo), await phoneOf(yueran)];
  const { privateChatStore } = a.stores;
  await a.chats.startChat(privateChatStore, yueran);
  lineOf(leo, 'lose-answer', 'refuse');
  const states = new Set<ChatStatus | undefined>();
  a.chats.sendText(privateChatStore, { text: 'Off to the tunnel' });
  await vi.waitFor(() => expect(row(b, leo)?.unReadNum).toBe(1));
  lineOf(leo, 'cut');
  await isOffline(a);
  for (let i = 0; i < 15; i++) {
    states.add(privateChatStore.message!.list.at(-1)?.status);
    await sleep(100);
  }
  expect([...states]).toEqual([ChatStatus.Loading]);
  lineOf(leo, 'accept');
  await vi.waitFor(() => expect(privateChatStore.message!.list.at(-1)?.status).toBe(ChatStatus.Success));
  expect(await stored(b, leo)).toHaveLength(1);
});

test('a message counts as sent though its reader blocks the sender before the confirmation', async () => {
  const [a, b] = [await phoneOf(leo), await phoneOf(yueran)];
  await a.chats.startChat(a.stores.privateChatStore, yueran);
  lineOf(leo, 'lose-answer', 'refuse');
  a.chats.sendText(a.stores.privateChatStore, { text: 'Enough of you' });
  await vi.waitFor(() => expect(row(b, leo)?.unReadNum).toBe(1));
  service.control.change(yueran, { blocks: [leo] });
  lineOf(leo, 'cut', 'accept');
  await vi.waitFor(async () =>
    expect(await newest(a, yueran)).toMatchObject({ sender: leo, status: ChatStatus.Success }),
  );
});

test('a message without a response for a long time is marked as failed, and not sent by itself', async () => {
  let a = await phoneOf(leo);
  await a.chats.startChat(a.stores.privateChatStore, yueran);
  a.config.socket.overtime = 30_000;
  lineOf(leo, 'lose-request');
  a.chats.sendText(a.stores.privateChatStore, { text: 'Right now!' });
  await vi.waitFor(() => expect(service.control.lost(leo)).toHaveLength(1));
  vi.setSystemTime(Date.now() + 3_600_000);
  a = await restarted(a);
  expect(await newest(a, yueran)).toMatchObject({ status: ChatStatus.Fail });
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(true));
  await sleep(300);
  expect(service.control.messages(leo, yueran)).toEqual([]);
});

test.each([
  ['the next connection', false],
  ['the next start', true],
])('a recall whose response was lost is shown to the sender at %s', async (_, isReload) => {
  const b = await phoneOf(yueran);
  let a = await phoneOf(leo);
  const { privateChatStore } = a.stores;
  await a.chats.startChat(privateChatStore, yueran);
  await a.chats.sendText(privateChatStore, { text: 'Too much' });
  await vi.waitFor(async () => expect((await newest(a, yueran)).status).toBe(ChatStatus.Success));
  lineOf(leo, 'lose-answer', 'refuse');
  const recall = a.chats.recall(privateChatStore, await newest(a, yueran));
  await vi.waitFor(async () => expect((await newest(b, leo)).contentType).toBe(ChatContentType.Recall));
  lineOf(leo, 'cut');
  if (isReload) a = await restarted(a);
  else await recall;
  // The text is still shown, with the mark that its recall was requested.
  const untold = { contentType: ChatContentType.Text, isAskedBack: true };
  expect(await newest(a, yueran)).toMatchObject(untold);
  if (!isReload) expect(privateChatStore.message!.list.at(-1)).toMatchObject(untold);
  lineOf(leo, 'accept');
  await vi.waitFor(async () =>
    expect(await newest(a, yueran)).toMatchObject({ contentType: ChatContentType.Recall, content: {} }),
  );
});

test('a recall whose response was lost is requested again on the same connection', async () => {
  const a = await phoneOf(leo);
  const { privateChatStore, appStore } = a.stores;
  await a.chats.startChat(privateChatStore, yueran);
  const shown = () => privateChatStore.message!.list[0];
  await a.chats.sendText(privateChatStore, { text: 'Too much' });
  await vi.waitFor(() => expect(shown().status).toBe(ChatStatus.Success));
  const line = appStore.socket;
  lineOf(leo, 'lose-answer');
  const recall = a.chats.recall(privateChatStore, shown());
  const textsOf = () => service.control.messages(leo, yueran).map(({ text }) => text);
  await vi.waitFor(() => expect(textsOf()).toContain('[recall]'));
  const talk = setInterval(() => a.chats.sendText(privateChatStore, { text: 'And another thing' }), 50);
  await recall;
  expect(shown().contentType).toBe(ChatContentType.Text);
  await vi.waitFor(() => expect(shown().contentType).toBe(ChatContentType.Recall), 3000);
  clearInterval(talk);
  expect(appStore.socket).toBe(line);
});

test.each<[string, (phone: Client, chat: Chat) => Promise<void>]>([
  ['a message', (phone, chat) => phone.chats.delete(phone.stores.privateChatStore, chat)],
  ['a whole chat', (phone) => phone.chats.removeChat(ChatType.Private, leo)],
])('%s that was deleted stays deleted though the service sends the message again', async (_, remove) => {
  const b = await phoneOf(yueran);
  const insert = b.chatDao.insert.bind(b.chatDao);
  vi.spyOn(b.chatDao, 'insert').mockImplementationOnce(async (...given) => {
    const chats = await insert(...given);
    lineOf(yueran, 'refuse', 'cut'); // the connection breaks before the service gets the acknowledgement
    await isOffline(b);
    return chats;
  });
  service.control.message(leo, { to: yueran, text: 'Read and deleted' });
  await vi.waitFor(() => expect(row(b, leo)?.unReadNum).toBe(1));
  await isOffline(b);
  await remove(b, await newest(b, leo));
  expect(service.control.waiting(yueran)).not.toEqual([]);
  service.control.message(leo, { to: yueran, text: 'New' });
  lineOf(yueran, 'accept');
  await vi.waitFor(() => expect(service.control.waiting(yueran)).toEqual([]));
  expect((await stored(b, leo)).map(textOf)).toEqual(['New']);
});

test.each([
  ['a club', ChatType.Club],
  ['a party', ChatType.Party],
] as const)('a mention in %s no longer counts when the message is recalled', async (_, kind) => {
  const [a, b] = [await phoneOf(leo), await phoneOf(yueran)];
  const clubsOf = ({ stores }: Client) => stores.selfStore.allClubList.map(({ id }) => String(id));
  const partiesOf = ({ stores }: Client) => stores.partyChatStore.partyChatInfoList.map(({ id }) => id);
  const placesOf = kind === ChatType.Club ? clubsOf : partiesOf;
  const place = placesOf(a).find((id) => placesOf(b).includes(id))!;
  const rowOf = ({ clubChatStore, privateChatHistoryStore }: Client['stores']) =>
    kind === ChatType.Club
      ? clubChatStore.getHistoryByClubId(place)
      : privateChatHistoryStore.getHistoryByTarget(place, kind);
  const mentions = () => rowOf(a.stores)?.unReadTipNum ?? 0;
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  const before = mentions();
  const store = kind === ChatType.Club ? b.stores.clubChatStore : b.stores.partyChatStore;
  await b.chats.startChat(store, place);
  for (const text of ['@Leo', '@Leo, sorry']) await b.chats.sendText(store, { text, atUserIdList: [leo] });
  await vi.waitFor(() => expect(mentions()).toBe(before + 2));
  await vi.waitFor(() => expect(store.message!.list.at(-1)?.status).toBe(ChatStatus.Success));
  await b.chats.recall(store, store.message!.list.at(-1)!);
  await vi.waitFor(() => expect(mentions()).toBe(before + 1));
});

test('a message to the world channel whose response was lost is paid, and the balance shows it', async () => {
  const a = await phoneOf(leo);
  const { worldChatStore, selfStore } = a.stores;
  await a.chats.startChat(worldChatStore, 'world');
  const before = selfStore.userDiamond!;
  lineOf(leo, 'lose-answer');
  a.chats.sendText(worldChatStore, { text: 'Hello, world' });
  await vi.waitFor(() => expect(worldChatStore.message!.list.at(-1)?.status).toBe(ChatStatus.Success));
  await vi.waitFor(() => expect(selfStore.userDiamond).toBeLessThan(before));
  expect(selfStore.userDiamond).toBe(service.control.change(leo, {}).diamond);
});

// ── Members ─────────────────────────────────────────────────────────────────────────────────────────────────

test('events that arrive during a sign-out wait for their member, and never reach the next one', async () => {
  const phone = await phoneOf(leo);
  const { appStore, bubbleStore, selfStore } = phone.stores;
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  const database = await phone.chatDao.database();
  let goOn = (_: unknown) => {};
  // Blocks the database, as on a slow phone.
  database.transaction(() => new Promise((resolve) => (goOn = resolve)));
  const came = new Promise((resolve) => appStore.socket!.on('private msg', resolve));
  service.control.event({ to: leo, event: 'new_friend_apply', data: { id: 1 } });
  service.control.message(yueran, { to: leo, text: 'For Leo' });
  await came;

  const next = phone.nextMember(grace);
  await vi.waitFor(() => expect(selfStore.userInfo?.id).toBe(grace));
  goOn(undefined);
  await next;
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
  await sleep(300);
  expect(row(phone, yueran)).toBeUndefined();
  expect(await stored(phone, yueran)).toEqual([]);
  expect(bubbleStore.mainBubble?.counted.events).toEqual([]);
  expect(service.control.waiting(leo).map(({ event }) => event)).toEqual(['new_friend_apply', 'private msg']);

  await phone.nextMember(leo);
  await vi.waitFor(() => expect(row(phone, yueran)?.unReadNum).toBe(1));
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
});
