import { action, makeObservable, observable } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { createStores } from '../../core/registry';
import { keyValue } from '../../platform/keyValue';
import { BubbleStore } from './BubbleStore';

const me = '7';

/** The stores that badges follow, as far as they do. */
class Around {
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
  change(fields: Partial<Around>) {
    Object.assign(this, fields);
  }
}

let around: Around;
let store: BubbleStore;
const open = (current: string) => around.change({ route: { current } });
/** The next start of the app, with what the phone has kept. */
function restart(): BubbleStore {
  around = new Around();
  const selfStore = { userInfo: { id: me }, isTourist: () => false };
  const stores = { appStore: around, privateChatHistoryStore: around, clubChatStore: around, selfStore };
  Object.assign(createStores(), stores);
  return new BubbleStore();
}

beforeEach(async () => {
  await keyValue.clear();
  store = restart();
  await store.loadMainBubble();
});

test('news of parties and given cards count up and down, never below nothing', () => {
  store.setNewPartyNum(3, 0);
  store.setNewPartyNum(2, 5);
  expect(store.mainBubble?.discover.partyTab1Num).toBe(2);
  store.notifyGiveVipCardChange(1, 0);
  store.notifyGiveVipCardChange(0, 2);
  expect(store.mainBubble?.profile).toMatchObject({ giveVipCardNum: 0, giveVipCardTabBubble: false });
});

test('a new club lights its dot unless it is my own or an older one; the next newest may put it out', async () => {
  const lit = () => store.mainBubble?.club.newClubBubble;
  const notify = async (created_at: number, user_id: string, older = false) => {
    await store.notifyNewClubChange({ created_at, user_id }, older);
    return lit();
  };
  expect(await notify(5, me)).toBe(false);
  expect(await notify(5, '8', true)).toBe(false);
  expect(await notify(6, '8')).toBe(true);
  expect(await notify(7, '9')).toBe(true);
  expect(await notify(5, '9')).toBe(false); // the announced one has gone
});

test.each([
  ['ClubmessageScreen', () => store.addMessageCenterNum(2), () => store.mainBubble?.club.messageCenterNum],
  ['ClubSearchScreen', () => store.setNewClubBubble(true), () => store.mainBubble?.club.newClubBubble],
  ['InvitePrize', () => store.notifyGiveVipCardChange(1, 0), () => store.mainBubble?.profile.giveVipCardNum],
  ['LifestyleMainScreen', () => store.setLifestyleFlag(true), () => store.mainBubble?.discover.lifestyle],
])('%s puts out what it shows', (page, light, value) => {
  light();
  expect(value()).toBeTruthy();
  open(page);
  expect(value()).toBeFalsy();
});

test('a notice that comes while its page is open counts as seen', () => {
  open('ClubmessageScreen');
  store.addMessageCenterNum(1);
  expect(store.mainBubble?.club.messageCenterNum).toBe(0);
});

test('the invitation row counts rewards and cards, and one for a page never opened', () => {
  store.setIntroduceReward({ is_introduce: 0, num: 4 });
  expect(store.invitePrizeBubbleNum).toBe(1);
  store.clickInvitePrize();
  expect(store.invitePrizeBubbleNum).toBe(4);
});

test('badges outlive a restart, but not those of messages read meanwhile', async () => {
  around.change({ sumUnReadNum: 1, privateChatHistoryList: [{ unReadNum: 2 }] });
  await store.countOnce('event', () => store.addFriendRequestNum(3));
  expect(store.mainBubble).toMatchObject({ chat: { chatBubble: true }, club: { clubChatBubble: true } });
  store = restart();
  await store.loadMainBubble();
  expect(store.mainBubble).toMatchObject({
    chat: { friendRequestNum: 3, chatBubble: false },
    club: { clubChatBubble: false },
  });
});

test('a night of events is stored in a few steps, and the last one holds them all', async () => {
  const { set } = keyValue;
  const writes = vi.spyOn(keyValue, 'set').mockImplementationOnce(async (...first) => {
    await new Promise((resolve) => setTimeout(resolve, 30)); // the phone is busy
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

test('several changes reach the tabs together', async () => {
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
