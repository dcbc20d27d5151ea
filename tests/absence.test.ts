import { expect, test, vi } from 'vitest';
import { startInTheMorning } from '../service/testing/tomorrow';
import { Flag } from '../src/core/enums';
import { type Chat, ChatType } from '../src/models/chat';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const [leo, friend, founder] = ['10001', '10002', '10004'];

freshWorlds();

/** Events that concern Leo, one after the other: messages, recalls, a gift, a payment, changes in a club. */
async function day(byFriend: Client, club: string): Promise<void> {
  const { privateChatStore, clubChatStore } = byFriend.stores;
  // Each client has its own modules. This import loads one of the founder's client, opened last.
  const { clubApi } = await import('../src/api/clubApi');
  const takeBack = (store: typeof privateChatStore | typeof clubChatStore) =>
    byFriend.chats.recall(store, store.message!.list.at(-1)!);
  const gift = { gift_id: 1, receiver_id: leo, num: 1, private_flag: Flag.no };
  const mention = { text: '@Leo', atUserIdList: [leo] };
  const common = byFriend.stores.selfStore.allClubList.map(({ id }) => String(id));
  await byFriend.chats.startChat(privateChatStore, leo);
  await byFriend.chats.startChat(clubChatStore, common[0]);

  const events: (() => unknown)[] = [
    () => byFriend.chats.sendText(privateChatStore, { text: 'Good morning' }),
    () => byFriend.chats.sendText(privateChatStore, { text: 'Sorry, not for you' }),
    () => takeBack(privateChatStore),
    () => byFriend.friendApi.sendGift(gift),
    () => byFriend.chats.sendText(clubChatStore, mention),
    () => byFriend.chats.sendText(clubChatStore, mention),
    () => takeBack(clubChatStore),
    () => service.control.topUp(leo, { diamonds: 20 }),
    () => clubApi.addClubSecretaries(club, [leo]),
    () => clubApi.removeClubMember(club, leo),
    () => byFriend.actions.deleteFriend(leo),
  ];
  for (const event of events) {
    await event();
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
}

/** What Leo's app shows: messages, lists, unread counts, badges, balance. */
async function shown({ stores, badgeOf, chatDao }: Client) {
  const { privateChatHistoryStore, clubChatStore, selfStore } = stores;
  const { list } = await chatDao.queryPage(leo, friend, ChatType.Private, 0, 20);
  const kindOf = (chat: Chat | null | undefined) => chat?.contentType;
  const clubs = [...clubChatStore.myClubChatHistoryList, ...clubChatStore.joinClubChatHistoryList];
  return {
    messages: list.map(kindOf),
    chats: privateChatHistoryStore.privateChatHistoryList
      .filter(({ type }) => type === ChatType.Private)
      .map((row) => [row.target, row.unReadNum, row.unWrapGiftNum, kindOf(row.lastChat)].join(' '))
      .sort(),
    clubs: clubs
      .map((row) => [row.clubName, row.unReadNum, row.unReadTipNum, kindOf(row.lastChat)].join(' '))
      .sort(),
    friends: selfStore.friendList?.list.flatMap(({ items }) => items.map(({ user_id }) => user_id)).sort(),
    diamonds: selfStore.userDiamond,
    badges: (['Messages', 'Club', 'Discover', 'Profile'] as const).map(badgeOf),
  };
}

/** Returns what Leo's app shows after the events of `day`. `isAway`: his phone was offline meanwhile. */
async function afterwards(isAway: boolean) {
  startInTheMorning(service);
  const member = await openClient();
  const byFriend = await openClient();
  const byFounder = await openClient();
  await member.signIn(leo);
  await byFriend.signIn(friend);
  await byFounder.signIn(founder);
  const allHere = () => vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]), 10_000);
  await allHere();
  const { appStore, selfStore } = member.stores;
  const club = selfStore.joinClubList.find(({ owner }) => String(owner?.id) === founder)!;
  if (isAway) appStore.disconnectSocket();
  await day(byFriend, String(club.id));
  if (isAway) appStore.reconnectSocket(selfStore.token!);
  await allHere();
  await new Promise((resolve) => setTimeout(resolve, 1000)); // until the app has reloaded its lists
  const outcome = await shown(member);
  for (const client of [member, byFriend, byFounder]) client.kill();
  return outcome;
}

test('after an absence, the app shows the same as if it had been online all the time', async () => {
  const live = await afterwards(false);
  expect(await afterwards(true)).toEqual(live);
}, 30_000);
