import { expect, test, vi } from 'vitest';
import { Flag } from '../src/core/enums';
import { type Chat, ChatType } from '../src/models/chat';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const [leo, friend, founder] = ['10001', '10002', '10004'];

freshWorlds();

/** Some of what happens to a member in a day, one thing after the other. */
async function day(byFriend: Client, club: string): Promise<void> {
  const { privateChatStore, clubChatStore } = byFriend.stores;
  const { clubApi } = await import('../src/api/clubApi'); // of the newest client, the founder's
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

/** What the app then tells him. */
async function told({ stores, badgeOf, chatDao }: Client) {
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

async function afterwards(isAway: boolean) {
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
  await new Promise((resolve) => setTimeout(resolve, 1000)); // lists are loaded anew
  const outcome = await told(member);
  for (const client of [member, byFriend, byFounder]) client.kill();
  return outcome;
}

test('a day without the app leaves the same behind as a day with it', async () => {
  const live = await afterwards(false);
  service.control.reset();
  expect(await afterwards(true)).toEqual(live);
}, 30_000);
