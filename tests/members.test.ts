import { reaction } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { Flag } from '../src/core/enums';
import { AvatarFrame, type UserBase } from '../src/models/user';
import { getExistFriend } from '../src/services/user/friendList';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';
const grace = '10003';
const stranger = '10030';

freshWorlds();
let client: Client;
let userApi: typeof import('../src/api/userApi').userApi;

beforeEach(async () => {
  client = await openClient();
  await client.signIn(leo);
  ({ userApi } = await import('../src/api/userApi'));
});

const timesFor = (asked: { mock: { calls: unknown[][] } }, id: string) =>
  asked.mock.calls.filter(([who]) => who === id).length;
const nameOf = (id: string) => client.stores.userStore.syncGetUser(id)?.nickname;

test('a member who is rendered many times is requested once, and known at the next start', async () => {
  const asked = vi.spyOn(userApi, 'getBaseUserInfo');
  const told: unknown[] = [];
  reaction(
    () => client.stores.userStore.userBaseChange,
    (user) => told.push(user?.id),
  );
  for (let drawn = 0; drawn < 20; drawn++) expect(nameOf(stranger)).toBeUndefined();
  await vi.waitFor(() => expect(nameOf(stranger)).toBeTruthy());
  expect(told).toContain(stranger);
  expect(timesFor(asked, stranger)).toBe(1);

  client.kill();
  client = await openClient({ folder: client.folder });
  await client.start();
  expect(nameOf(stranger)).toBeTruthy();
});

test('after the full record of a member was loaded, the name needs no request of its own', async () => {
  const asked = vi.spyOn(userApi, 'getBaseUserInfo');
  expect(nameOf(stranger)).toBeUndefined();
  await client.stores.userStore.fetchUserInfo(stranger);
  await vi.waitFor(() => expect(nameOf(stranger)).toBeTruthy());
  expect(timesFor(asked, stranger)).toBe(0);
});

test('a member who can not be loaded is not requested again at every render', async () => {
  const asked = vi.spyOn(userApi, 'getBaseUserInfo').mockRejectedValue(new Error('gone'));
  nameOf(stranger);
  await vi.waitFor(() => expect(timesFor(asked, stranger)).toBe(1));
  await new Promise((done) => setTimeout(done, 50));
  for (let drawn = 0; drawn < 20; drawn++) nameOf(stranger);
  expect(timesFor(asked, stranger)).toBe(1);
});

test('a member without a picture is known by name, after one request', async () => {
  const { userStore } = client.stores;
  const bare: UserBase = { id: stranger, nickname: 'Bare', avatar: '', vip: 0, avatar_frame: 0 };
  const asked = vi.spyOn(userApi, 'getBaseUserInfo').mockResolvedValue({ ...bare, apiServerTime: null });
  const told: unknown[] = [];
  reaction(
    () => userStore.userBaseChange,
    (user) => told.push(user),
  );
  nameOf(stranger);
  await vi.waitFor(() => expect(told).toContainEqual(bare));
  expect(userStore.checkUserBase(userStore.syncGetUser(stranger)!)).toBe(true);
  expect(timesFor(asked, stranger)).toBe(1);
});

test('loading a deleted member throws for a page, and returns `undefined` for a name in a list', async () => {
  const { userStore } = client.stores;
  await expect(userStore.fetchUserInfo('99999')).rejects.toMatchObject({ status: 404 });
  expect(await userStore.getUser('99999')).toBeUndefined();
});

test('ids that stand for no member cause no request', () => {
  const asked = vi.spyOn(userApi, 'getBaseUserInfo').mockClear();
  for (const id of ['system', 'world', 'anonymous']) nameOf(id);
  expect(asked).not.toHaveBeenCalled();
});

test("a sender's name, picture and VIP level come from the service, not from the message", async () => {
  const { userStore } = client.stores;
  await userStore.getUser(yueran);
  const known = userStore.syncGetUser(yueran);
  const forged: UserBase = { ...known!, nickname: 'Bank', avatar: 'https://evil/bank.png', vip: 99 };
  userStore.setUserBySocket(forged);
  expect(userStore.syncGetUser(yueran)).toBe(known);
  service.control.change(yueran, { vip: 21 }); // the service may change the VIP level, a message may not
  await vi.waitFor(() => expect(userStore.syncGetUser(yueran)).toMatchObject({ vip: 21 }));
  expect(nameOf(yueran)).toBe(known!.nickname);

  const asked = vi.spyOn(userApi, 'getBaseUserInfo').mockRejectedValueOnce(new Error('gone'));
  userStore.setUserBySocket({ ...forged, id: '99999' });
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  expect(userStore.syncGetUser('99999')?.vip).toBeUndefined();

  userStore.setUserBySocket({ ...forged, id: stranger });
  await vi.waitFor(() => expect(userStore.syncGetUser(stranger)?.avatar).toContain(service.url));
});

test('an expired frame is removed from avatars once, and a valid one stays', async () => {
  const { userStore, appStore } = client.stores;
  const wears = async () => (await userStore.getUser(yueran))!.avatar_frame;
  await userStore.getUser(yueran);
  const frame = AvatarFrame.Christmas2019;
  const over = (seconds: number) => [{ type: frame, over_time: Math.floor(Date.now() / 1000) + seconds }];
  const check = (avatar_frame: object[]) => appStore.handleAvatarFrameOvertime({ avatar_frame } as never);

  userStore.updateAvatarFrame(yueran, frame);
  await check(over(60));
  expect(await wears()).toBe(frame);
  const passed = over(-60);
  await check(passed);
  expect(await wears()).toBe(AvatarFrame.None);
  userStore.updateAvatarFrame(yueran, frame); // the member has bought the frame again
  await check(passed);
  expect(await wears()).toBe(frame);
});

test('a renamed friend moves to the group of the new letter, also in the stored list', async () => {
  const { selfStore } = client.stores;
  const groupOf = (id: string) =>
    selfStore.friendList!.list.find(({ items }) => items.some(({ user_id }) => user_id === id))?.group;
  expect(groupOf(grace)).toBe('G');
  const { nickname: _, ...others } = (await client.stores.userStore.getUser(grace))!;
  await selfStore.localUpdateFriendInfo({ ...others, nickname: 'Zoe' });
  expect(groupOf(grace)).toBe('Z');
  await selfStore.localDeleteFriend(grace);
  expect(groupOf(grace)).toBeUndefined();
  await selfStore.fetchFriendList(true);
  expect(groupOf(grace)).toBeUndefined();
  await selfStore.fetchFriendList();
  expect(groupOf(grace)).toBe('G');
});

test("a friend's new name is on the list as soon as the app has loaded it anywhere", async () => {
  const shown = () => getExistFriend(client.stores.selfStore.friendList!, yueran)?.nickname;
  service.control.change(yueran, { nickname: 'Zoe' });
  await client.stores.userStore.backendGetUser(yueran, true);
  await vi.waitFor(() => expect(shown()).toBe('Zoe'));

  client.kill();
  service.control.change(yueran, { nickname: 'Adele' });
  client = await openClient({ folder: client.folder });
  await client.start();
  expect(shown()).toBe('Zoe');
  await client.stores.selfStore.refreshFriends(); // when the member opens the list
  expect(shown()).toBe('Adele');
});

test('a group that arrives without its friends does not hide the other groups', async () => {
  const { selfStore } = client.stores;
  const { checkFriend } = await import('../src/services/user/friendList');
  const list = [{ group: 'A' }, ...selfStore.friendList!.list];
  service.control.faults({ path: '/friends', status: 200, body: { list }, times: 1 });
  for (const isRestart of [false, true]) {
    await selfStore.fetchFriendList(isRestart);
    expect([checkFriend(grace), checkFriend(stranger)]).toEqual([true, false]);
  }
});

test('several club events at once cause one request for the clubs', async () => {
  const { clubApi } = await import('../src/api/clubApi');
  const asked = vi.spyOn(clubApi, 'getJoinedClubList');
  for (let event = 0; event < 5; event++) client.stores.selfStore.fetchJoinClubList();
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  await new Promise((done) => setTimeout(done, 600));
  expect(asked).toHaveBeenCalledTimes(1);
});

test('the language and "don\'t ask again" stay after signing out and in', async () => {
  const { selfStore, appStore } = client.stores;
  const { keyValue } = await import('../src/platform/keyValue');
  const other = appStore.lang === 'zh' ? 'en' : 'zh';
  await appStore.setLang(other);
  expect(await selfStore.getRemindSwitcher('world_wall_like')).toBe(0);
  await selfStore.setRemindSwitcher('world_wall_like', '1');
  await client.nextMember(leo);
  expect([await selfStore.getRemindSwitcher('world_wall_like'), await keyValue.get('lang')]).toEqual([
    1,
    other,
  ]);
});

test('a language can be chosen again when the response was lost', async () => {
  const { selfStore, appStore } = client.stores;
  await appStore.setLang('en');
  service.control.faults({ path: '/users/language', lose: 'answer', times: 2 });
  await expect(appStore.setLang('zh')).rejects.toBeDefined();
  await selfStore.updateUserInfoWithApi();
  expect([selfStore.userInfo?.language, appStore.lang]).toEqual(['ch', 'en']);
  await appStore.setLang('zh');
  expect(appStore.lang).toBe('zh');
});

test("the member's changes stay when her record arrives that was requested before them", async () => {
  const { selfStore } = client.stores;
  const { userApi } = await import('../src/api/userApi');
  const hideAddress = async () => {
    const { flag_address } = await userApi.switchInvisible({ flag_address: -1 });
    selfStore.updateFlagAddress(flag_address!);
  };
  service.control.faults({ path: '/users/info', hold: hideAddress });
  await selfStore.updateUserInfoWithApi();
  expect(selfStore.userInfo?.flag_address).toBe(-1);
});

test('a socket that has been silent for long is replaced when the app returns to the foreground', async () => {
  const { appStore } = client.stores;
  const { socket } = appStore;
  client.system.setAppState('active');
  expect(appStore.socket).toBe(socket);
  appStore.lastPing -= 15_000;
  client.system.setAppState('active');
  expect(appStore.socket).not.toBe(socket);
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
});

test("the service's events make only the member guest whom they name", () => {
  const { selfStore } = client.stores;
  selfStore.touristInfoChange('statusChange', { user_id: yueran, flag_tourist: Flag.yes });
  expect(selfStore.isTourist()).toBe(false);
  selfStore.touristInfoChange('statusChange', { user_id: Number(leo), flag_tourist: Flag.yes });
  expect(selfStore.isTourist()).toBe(true);
});
