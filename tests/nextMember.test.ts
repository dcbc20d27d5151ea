import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { ChatStatus, ChatType } from '../src/models/chat/enums';
import { GiftDot } from '../src/stores/shell/RedDotStore';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const [leo, yueran, grace] = ['10001', '10002', '10003'];

freshWorlds();

/** A copy of all data in a store, including its private fields. */
function memoryOf(thing: unknown): unknown {
  if (typeof thing === 'function') return undefined;
  if (thing === null || typeof thing !== 'object') return thing;
  if (Symbol.iterator in thing) return [...(thing as Iterable<unknown>)].map(memoryOf);
  return Object.fromEntries(Object.entries(thing).map(([name, value]) => [name, memoryOf(value)]));
}

async function memories({ stores }: Client): Promise<Record<string, unknown>> {
  const { ofPhone } = await import('../src/app/boot');
  const isMembers = (key: string, field: string) =>
    !(ofPhone[key as keyof typeof ofPhone] as string[] | undefined)?.includes(field);
  return Object.fromEntries(
    Object.entries(stores).flatMap(([key, store]) =>
      Object.entries(store)
        .filter(([field]) => isMembers(key, field))
        .map(([field, value]) => [`${key}.${field}`, memoryOf(value)]),
    ),
  );
}

/** All paged lists in the stores, at any depth. */
function listsIn(thing: object): { load(): Promise<void> }[] {
  if ('load' in thing && 'refreshState' in thing) return [thing as ReturnType<typeof listsIn>[number]];
  const inside = Symbol.iterator in thing ? [] : Object.values(thing);
  return inside.flatMap((value) => (value && typeof value === 'object' ? listsIn(value) : []));
}

/** Signs Leo in, loads every list and fills in some forms. */
async function useApp({ stores, signIn, chats, events }: Client): Promise<void> {
  await signIn(leo);
  stores.appStore.setRoute('App', 'Home');
  await vi.waitFor(() => expect(stores.appStore.isSocketConnect).toBe(true));
  await stores.homeTabStore.open();
  const [row] = stores.privateChatHistoryStore.privateChatHistoryList;
  await chats.startChat(stores.privateChatStore, row.target);
  const [club] = stores.selfStore.allClubList;
  await Promise.all([
    ...listsIn(stores).map((list) => list.load()),
    stores.clubInfoStore.getClubInfoWithApi(club.id),
    stores.clubMemberListStore.getClubMembersWithApi(club.id),
    stores.taskPersonalStore.getPersonalTask(leo),
    stores.withdrawRatioStore.getWithdrawRatioList(),
    stores.lifestyleListStore.preLoadLifestyle(),
    stores.giftStore.getGiftList(),
    stores.invitePrizeStore.load(),
    stores.sentGiftsRequestStore.getSentTotal('send'),
    stores.selfEmoIconStore.getSelfEmoIconList(),
    stores.selfStore.getRemindSwitcherList(),
    stores.clubChatStore.init(club.id, 10),
  ]);
  stores.homePageStore.entry(leo).load();
  stores.partyStore.partyInfo.set({ partyIntroduce: 'Only for my friends' });
  stores.worldWallPositionStore.choosePosition('At home');
  stores.createClubStore.setClubName('Night owls');
  stores.clubGameStore.setDiyContent('My secret');
  events.emitBindAlipayEvent('Leo', 'leo@example.com');
}

test('after a sign-out, every store is as on a new phone, even if responses arrive later', async () => {
  const client = await openClient();
  const before = await memories(client);
  const { tray } = await import('../src/platform/push/index.node');
  tray.push({ quillfen_content: 'Leo, you have a message' });
  await useApp(client);
  expect(await memories(client)).not.toEqual(before);

  for (const list of listsIn(client.stores)) list.load(); // the responses arrive after the sign-out
  client.stores.selfStore.logout();
  client.stores.appStore.disconnectSocket();
  await vi.waitFor(() => expect(client.stores.selfStore.token).toBeUndefined());
  await new Promise((late) => setTimeout(late, 1500));
  expect(await memories(client)).toEqual(before);
  expect([client.events.bindAlipayEvent, tray]).toEqual([undefined, []]);
  const { keyValue } = await import('../src/platform/keyValue');
  expect((await keyValue.keys()).filter((key) => /^apiCache|List$/.test(key))).toEqual([]);
});

test.each<[string, (client: Client) => Promise<unknown>]>([
  [
    'a text that waits for the connection',
    async ({ chats, stores, nextMember }) => {
      service.control.sockets(leo, 'refuse');
      service.control.sockets(leo, 'cut');
      await vi.waitFor(() => expect(stores.appStore.isSocketConnect).toBe(false));
      chats.sendText(stores.privateChatStore, { text: 'For you alone', atUserIdList: [] });
      await nextMember(grace);
    },
  ],
  [
    'a film that is being compressed',
    async ({ chats, stores, nextMember, folder }) => {
      const { videoCompression } = await import('../src/platform/videoCompression/index.node');
      const [video, poster] = [join(folder, 'film.mp4'), join(folder, 'poster.png')];
      for (const file of [video, poster]) writeFileSync(file, 'film');
      const signedIn = new Promise<void>((resolve) => {
        videoCompression.encoder = () => nextMember(grace).then(resolve) as Promise<undefined>;
      });
      await chats.sendVideo(stores.privateChatStore, {
        video,
        poster,
        duration: 4000,
        needsCompression: true,
      });
      await signedIn;
    },
  ],
])('%s is never sent in the name of the next member', async (_, leave) => {
  const client = await openClient();
  const { appStore, privateChatStore, privateChatHistoryStore } = client.stores;
  await client.signIn(leo);
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
  await client.chats.startChat(privateChatStore, yueran);
  const before = service.control.messages(grace, yueran);

  await leave(client);
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
  await new Promise((late) => setTimeout(late, 500));
  expect(service.control.messages(grace, yueran)).toEqual(before);
  expect(privateChatHistoryStore.getHistoryByTarget(yueran, ChatType.Private)).toBeUndefined();

  service.control.sockets(leo, 'accept');
  await client.nextMember(leo);
  await client.chats.startChat(privateChatStore, yueran);
  expect(privateChatStore.message?.list.at(-1)?.status).toBe(ChatStatus.Fail);
});

test('what a slow phone reads for one member never reaches the next one', async () => {
  const { stores, signIn, nextMember } = await openClient();
  const { selfStore, redDotStore, bubbleStore } = stores;
  await signIn(leo);
  await selfStore.setRemindSwitcher('world_channel_pay_text', 1);
  redDotStore.setGiftBubble(GiftDot.Both, true);
  await nextMember(grace);
  await nextMember(leo);
  await bubbleStore.countOnce('1', () => bubbleStore.addHyphenateNum(7));

  const { keyValue } = await import('../src/platform/keyValue');
  const { get } = keyValue;
  const graceIsIn = vi.fn<() => void>();
  const wait = new Promise<void>((resolve) => graceIsIn.mockImplementation(resolve));
  const slow = vi.spyOn(keyValue, 'get').mockImplementation((key) => wait.then(() => get(key)));
  const reads = [selfStore.getRemindSwitcherList(), redDotStore.initBubble(), bubbleStore.loadMainBubble()];
  const read = Promise.allSettled(reads);
  slow.mockRestore();
  await nextMember(grace);
  graceIsIn();
  await read;
  expect([
    await selfStore.getRemindSwitcher('world_channel_pay_text'),
    redDotStore.chatFooterAddBubble,
    bubbleStore.mainBubble?.profile.hyphenateNum,
  ]).toEqual([0, false, 0]);
});
