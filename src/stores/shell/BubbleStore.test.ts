import { action, makeObservable, observable } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { createStores } from '../../core/registry';
import { keyValue } from '../../platform/keyValue';
import { BubbleStore } from './BubbleStore';

const me = '7';

/** Stands for the stores to whose changes the badges react. */
class OtherStores {
  route: { current: string } | undefined = undefined;
  sumUnReadNum = 0;
  privateChatHistoryList: { unReadNum: number }[] = [];
  constructor() {
    makeObservable(this, {
      route: observable,
      sumUnReadNum: observable,
      privateChatHistoryList: observable,
      change: action,
    });
  }
  change(fields: Partial<OtherStores>) {
    Object.assign(this, fields);
  }
}

let others: OtherStores;
let store: BubbleStore;
const open = (current: string) => others.change({ route: { current } });
/** Starts the app again, with the data that the phone has stored. */
function restart(): BubbleStore {
  others = new OtherStores();
  const selfStore = { userInfo: { id: me }, isTourist: () => false };
  const stores = { appStore: others, privateChatHistoryStore: others, clubChatStore: others, selfStore };
  Object.assign(createStores(), stores);
  return new BubbleStore();
}

beforeEach(async () => {
  await keyValue.clear();
  store = restart();
  await store.loadMainBubble();
});

test('the badges for new parties and given cards count up and down, but never below zero', () => {
  store.setNewPartyNum(3, 0);
  store.setNewPartyNum(2, 5);
  expect(store.mainBubble?.discover.partyTab1Num).toBe(2);
  store.notifyGiveVipCardChange(1, 0);
  store.notifyGiveVipCardChange(0, 2);
  expect(store.mainBubble?.profile).toMatchObject({ giveVipCardNum: 0, giveVipCardTabBubble: false });
});

test("another member's new club shows a dot until that club is gone; an older club shows none", async () => {
  const lit = () => store.mainBubble?.club.newClubBubble;
  const notify = async (created_at: number, user_id: string, older = false) => {
    await store.notifyNewClubChange({ created_at, user_id }, older);
    return lit();
  };
  expect(await notify(5, me)).toBe(false);
  expect(await notify(5, '8', true)).toBe(false);
  expect(await notify(6, '8')).toBe(true);
  expect(await notify(7, '9')).toBe(true);
  expect(await notify(5, '9')).toBe(false); // the club that lit the dot is gone: the newest left is older
});

test.each([
  ['ClubmessageScreen', () => store.addMessageCenterNum(2), () => store.mainBubble?.club.messageCenterNum],
  ['ClubSearchScreen', () => store.setNewClubBubble(true), () => store.mainBubble?.club.newClubBubble],
  ['InvitePrize', () => store.notifyGiveVipCardChange(1, 0), () => store.mainBubble?.profile.giveVipCardNum],
  ['LifestyleMainScreen', () => store.setLifestyleFlag(true), () => store.mainBubble?.discover.lifestyle],
])('opening %s clears the badge of what it shows', (page, light, value) => {
  light();
  expect(value()).toBeTruthy();
  open(page);
  expect(value()).toBeFalsy();
});

test('a notice that comes while the message centre is open adds no badge', () => {
  open('ClubmessageScreen');
  store.addMessageCenterNum(1);
  expect(store.mainBubble?.club.messageCenterNum).toBe(0);
});

test('the badge of the invitation row counts rewards and cards, or 1 if its page was never opened', () => {
  store.setIntroduceReward({ is_introduce: 0, num: 4 });
  expect(store.invitePrizeBubbleNum).toBe(1);
  store.clickInvitePrize();
  expect(store.invitePrizeBubbleNum).toBe(4);
});

test('badges outlive a restart, except those of messages that have been read', async () => {
  others.change({ sumUnReadNum: 1, privateChatHistoryList: [{ unReadNum: 2 }] });
  await store.countOnce('event', () => store.addFriendRequestNum(3));
  expect(store.mainBubble).toMatchObject({ chat: { chatBubble: true }, club: { clubChatBubble: true } });
  store = restart();
  await store.loadMainBubble();
  expect(store.mainBubble).toMatchObject({
    chat: { friendRequestNum: 3, chatBubble: false },
    club: { clubChatBubble: false },
  });
});

test('a thousand events at once are all counted, and stored in a few writes', async () => {
  const { set } = keyValue;
  const writes = vi.spyOn(keyValue, 'set').mockImplementationOnce(async (...first) => {
    await new Promise((resolve) => setTimeout(resolve, 30)); // the first write takes long
    await set(...first);
  });
  const one = (event: number) => store.countOnce(event, () => store.addFriendRequestNum(1));
  await one(1);
  await Promise.all(Array.from({ length: 1000 }, (_, before) => one(before + 1)));
  expect(writes.mock.calls.length).toBeLessThan(10);
  store = restart();
  await store.loadMainBubble();
  expect(store.mainBubble?.chat.friendRequestNum).toBe(1000);
});

test('several changes at once render the tabs only once', async () => {
  const shown = store.showMainBubble;
  for (const change of [store.setNotificationNum, store.clearNewPartyNum]) change();
  store.addFriendRequestNum(1);
  expect(store.showMainBubble).toBe(shown);
  await vi.waitFor(() => expect(store.showMainBubble).toBe(store.mainBubble));
});

test('before the badges are loaded, an early event neither fails nor counts', () => {
  store = restart();
  store.addFriendRequestNum(1);
  store.addHyphenateNum(1);
  expect(store.mainBubble).toBeUndefined();
});
