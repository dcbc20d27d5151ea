import { expect, test, vi } from 'vitest';
import type { Client } from './client';
import { freshWorlds, openClient } from './world';

const leo = '10001';

freshWorlds();

/** Everything that a store remembers, private fields and what lies in them too. */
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

/** Every list of every store, wherever it lies. */
function listsIn(thing: object): { load(): Promise<void> }[] {
  if ('load' in thing && 'refreshState' in thing) return [thing as ReturnType<typeof listsIn>[number]];
  const inside = Symbol.iterator in thing ? [] : Object.values(thing);
  return inside.flatMap((value) => (value && typeof value === 'object' ? listsIn(value) : []));
}

async function live({ stores, signIn, chats, events }: Client): Promise<void> {
  await signIn(leo);
  stores.appStore.setRoute('App', 'Home', undefined);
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

test('whoever signs in next finds every store as on a new phone, whatever is still on its way', async () => {
  const client = await openClient();
  const before = await memories(client);
  const { tray } = await import('../src/platform/push/index.node');
  tray.push({ quillfen_content: 'Leo, you have a message' });
  await live(client);
  expect(await memories(client)).not.toEqual(before);

  for (const list of listsIn(client.stores)) list.load(); // answered too late
  client.stores.selfStore.logout();
  client.stores.appStore.disconnectSocket();
  await vi.waitFor(() => expect(client.stores.selfStore.token).toBeUndefined());
  await new Promise((late) => setTimeout(late, 1500));
  expect(await memories(client)).toEqual(before);
  expect([client.events.bindAlipayEvent, tray]).toEqual([undefined, []]);
  const { keyValue } = await import('../src/platform/keyValue');
  expect((await keyValue.keys()).filter((key) => /^apiCache|List$/.test(key))).toEqual([]);
});
