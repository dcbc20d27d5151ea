import { beforeEach, expect, test, vi } from 'vitest';
import { SocketEventType } from '../src/core/enums';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const [leo, yueran] = ['10001', '10002'];

freshWorlds();
let client: Client;
beforeEach(async () => {
  client = await openClient();
  await client.signIn(leo);
  client.stores.appStore.setRoute('App', 'Home');
});

const tell = (event: string, data: object = {}) => service.control.event({ to: leo, event, data });
const shown = () => client.seen.filter(([what]) => what === 'show').map(([, view]) => view);
const bubbles = () => client.stores.bubbleStore.mainBubble!;
const club = () => client.stores.selfStore.createClubList[0];

/** Events of the service, and the value that each must change. */
function news(): [event: string, data: object, heard: () => unknown, expected: unknown][] {
  const { stores, events } = client;
  const { id: clubId } = club();
  const [party] = stores.partyChatStore.partyChatInfoList;
  const day = 86_400;
  const now = Math.floor(Date.now() / 1000);
  const avatar = 'http://somebody';
  service.control.change(leo, { diamond: 4321 });
  service.control.club(clubId, { name: 'Renamed' });
  return [
    ['verified_user', { user_id: 1, result: 1 }, () => stores.authStore.authResult.result, 1],
    ['back_diamond', {}, () => stores.selfStore.userDiamond, 4321],
    [
      'user_diamonds_arrival',
      { user_id: leo, diamonds: 5, channel: 'bank' },
      () => shown().includes('diamondsArrival'),
      true,
    ],
    [
      'gift_coupon',
      { merchant_id: 1, coupon_config_id: 1 },
      () => events.couponChangeEvent?.changeCouponArray !== undefined,
      true,
    ],
    [
      'modify_approved',
      { is_approved: false, type: 'nickname' },
      () => client.seen.some(([what, , text]) => what === 'ask' && String(text).includes('昵称')),
      true,
    ],
    ['new_friend_apply', {}, () => bubbles().chat.friendRequestNum, 1],
    ['apply_for_club', {}, () => bubbles().club.messageCenterNum, 1],
    ['club_changed', { club: { id: Number(clubId), name: 'Renamed' } }, () => club()?.name, 'Renamed'],
    [
      'new_protection',
      { user_id: leo, club: { id: clubId }, protection_time: now + 2 * day, server_time: now },
      () => stores.clubChatStore.getClubNewProtection(clubId),
      2,
    ],
    [
      'party_application',
      { party_id: party.id, applicant: { id: yueran, nickname: 'Y', avatar, vip: 1 } },
      () => stores.partyChatStore.getPartyChatInfo(party.id)?.unReadApplyNum,
      party.unReadApplyNum + 1,
    ],
    [
      'party_changed',
      { party: { ...party, name: 'Moved', user: { id: yueran } } },
      () => stores.partyChatStore.getPartyChatInfo(party.id)?.name,
      'Moved',
    ],
    [
      'world_moment_msg',
      { type: 2, like: { user: { avatar }, like_num: 3 } },
      () => bubbles().discover.myWorldWallMsgNum,
      3,
    ],
    ['new_person_task_available', {}, () => bubbles().discover.taskHallShowNew, true],
    ['introduce_apply', { introduce_id: 1, introducer: {} }, () => shown().includes('introduction'), true],
    ['removed_out_from_club', { club_id: Number(clubId) }, () => events.clubEvent?.id, clubId],
  ];
}

test.each(['at once', 'after an absence'])('every event of the service updates the app %s', async (when) => {
  const { appStore, selfStore } = client.stores;
  await vi.waitFor(() => expect(club()).toBeDefined());
  const all = news();
  if (when !== 'at once') appStore.disconnectSocket();
  for (const [event, data] of all) tell(event, data);
  if (when !== 'at once') await appStore.connectSocket(selfStore.token!);
  for (const [event, , heard, expected] of all)
    await vi.waitFor(async () => expect([event, await heard()]).toEqual([event, expected]));
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
});

test('an event that comes again while it is being handled is handled once', async () => {
  const { socketEventHelper } = await import('../src/services/socket/socketEventHelper');
  const handle = vi.fn(async () => {});
  const handleOnce = socketEventHelper(handle, { type: SocketEventType.SocketEvent, id: 'event_id' });
  await Promise.all([handleOnce({ event_id: 7 }), handleOnce({ event_id: 7 })]);
  expect(handle).toHaveBeenCalledTimes(1);
});

test('many events after an absence send the same request only a few times', async () => {
  const { http } = await import('../src/platform/http');
  const { appStore, selfStore } = client.stores;
  await vi.waitFor(() => expect(club()).toBeDefined());
  const all = [...news(), ['become_friend', { friend_id: 10003 }], ['introduce_apply_result', {}]] as const;
  appStore.disconnectSocket();
  for (let times = 0; times < 24; times++) for (const [event, data] of all) tell(event, data);
  const asking = vi.spyOn(http, 'request');
  await appStore.connectSocket(selfStore.token!);
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  const asked = asking.mock.calls.map(([{ method, url }]) => `${method} ${url}`);
  expect(asked).toContain(`GET ${service.url}/api/users/info`);
  expect(asked.filter((one) => asked.filter((other) => other === one).length > 4)).toEqual([]);
});

test("several changes of a club's members during an absence cause one request for them", async () => {
  const { clubApi } = await import('../src/api/clubApi');
  const { appStore, selfStore, clubMemberListStore } = client.stores;
  await vi.waitFor(() => expect(club()).toBeDefined());
  const { id } = club();
  const asked = vi.spyOn(clubApi, 'getClubMemberList');
  appStore.disconnectSocket();
  for (const type of [7, 8, 7, 8, 7])
    tell('club_system_message', { club_id: id, message: { type, content: { text: 'Somebody' } } });
  await appStore.connectSocket(selfStore.token!);
  await vi.waitFor(() => expect(clubMemberListStore.getClubMembers(id)).not.toEqual([]));
  await vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
  expect(asked).toHaveBeenCalledTimes(1);
});

/** By event: the number of unread applications to join clubs or parties that is stored on the phone. */
const applications = {
  async apply_for_club() {
    const { persisted } = await import('../src/core/persisted');
    return (await persisted.badges().get())?.club?.messageCenterNum ?? 0;
  },
  async party_application() {
    const { partyChatInfoDao } = await import('../src/db/partyChatInfoDao');
    return partyChatInfoDao.querySumUnReadApplyNumByOwner(leo);
  },
};

test.each(['apply_for_club', 'party_application'] as const)(
  'an application counts once though the app ended before it acknowledged it: %s',
  async (event) => {
    const { socketEventDao } = await import('../src/db/socketEventDao');
    const { life } = await import('../src/platform/life/index.node');
    const delivered = () => vi.waitFor(() => expect(service.control.waiting(leo)).toEqual([]));
    const stored = applications[event];
    await delivered();
    const before = await stored();
    const [{ id: party_id }] = client.stores.partyChatStore.partyChatInfoList;
    const { keyValue } = await import('../src/platform/keyValue');
    const { set } = keyValue;
    vi.spyOn(keyValue, 'set').mockImplementation(async (...setting) => {
      await new Promise((resolve) => setTimeout(resolve, 30)); // storing takes as long on a slow phone
      await set(...setting);
    });
    let counted = 0;
    vi.spyOn(socketEventDao, 'insert').mockImplementationOnce(async () => {
      counted = (await stored()) - before;
      client.kill();
      return [];
    });
    tell(event, { party_id, applicant: { id: yueran, nickname: 'Y', avatar: '', vip: 1 } });
    await vi.waitFor(() => expect(socketEventDao.insert).toHaveBeenCalled());
    await vi.waitFor(() => expect(life.ended).toBe(true));
    expect(counted).toBe(1);

    client = await openClient({ folder: client.folder });
    await client.start();
    await delivered();
    expect(await stored()).toBe(before + 1);
  },
);

test('a new friend is on the list at the next start though all requests have failed', async () => {
  const { keyValue } = await import('../src/platform/keyValue');
  await keyValue.set('friendsList', '[]'); // the list on the phone lacks the new friend
  for (const path of ['/users/info', '/friends']) service.control.faults({ path, status: 500, times: 9 });
  tell('become_friend', { friend_id: Number(yueran) });
  await vi.waitFor(async () => expect(await keyValue.get('friendsList')).toBeNull());
  client.kill();
  service.control.noFaults();

  client = await openClient({ folder: client.folder });
  await client.start();
  expect(JSON.stringify(client.stores.selfStore.friendList)).toContain('林悦然');
});

test('a refused new name is replaced by the old one, and another can be chosen', async () => {
  const { selfStore } = client.stores;
  const name = selfStore.userInfo!.nickname;
  await selfStore.saveUserInfoWithApi({ nickname: 'Emperor' });
  service.control.review({ approved: false });
  await vi.waitFor(() => expect(client.seen.at(-1)).toEqual(['ask', undefined, expect.any(String)]));
  expect(selfStore.userInfo!.nickname).toBe(name);
  await selfStore.saveUserInfoWithApi({ nickname: 'Leopold' });
  service.control.review({ approved: true });
  await vi.waitFor(() => expect(selfStore.userInfo!.nickname).toBe('Leopold'));
});

test('a member reads of a refused name after an absence, even if her record can not be loaded', async () => {
  const { appStore, selfStore } = client.stores;
  await selfStore.saveUserInfoWithApi({ nickname: 'Emperor' });
  appStore.disconnectSocket();
  service.control.review({ approved: false });
  service.control.faults({ path: '/users/info', status: 500, times: 99 });
  await appStore.connectSocket(selfStore.token!);
  await vi.waitFor(() => expect(client.seen.at(-1)).toEqual(['ask', undefined, expect.any(String)]));
});

test('events that matter only for a moment update the app at once', async () => {
  const { authStore, bubbleStore, selfStore, worldWallStore } = client.stores;
  const now = Math.floor(Date.now() / 1000);
  const post = (user: string, id = 1) =>
    tell('online_broadcast', { type: 1, content: { id, created_at: now + id, user: { id: Number(user) } } });
  post(leo);
  tell('verified_user_list_no', { num: 5 });
  await vi.waitFor(() => expect(authStore.sequence).toBe(380));
  expect(worldWallStore.newLabel).toBe(false); // an own post is nothing new
  post(yueran, 2);
  await vi.waitFor(() => expect(worldWallStore.newLabel).toBe(true));

  tell('liveupdate', { platform: 'ios' });
  tell('liveupdate', { platform: 'android' });
  await vi.waitFor(() => expect(client.events.liveUpdate).toBeDefined());

  const frame = (type: number, avatar_frame: number, content: object) => {
    service.control.change(leo, { avatar_frame }); // a reload of the record must bring the same frame
    tell('online_broadcast', { type, content });
  };
  frame(16, 1, { user_avatar_frame: { user_id: Number(leo), avatar_frame: 1 } });
  await vi.waitFor(() => expect(selfStore.userInfo?.avatar_frame).toBe(1));
  frame(17, 0, { user_avatar_frame_over: true, avatar_frame: 1 });
  await vi.waitFor(() => expect(selfStore.userInfo?.avatar_frame).toBe(0));

  tell('message_center', { created_at: Math.floor(Date.now() / 1000) + 9 });
  await vi.waitFor(() => expect(bubbleStore.mainBubble?.profile.notificationNum).toBe(1));
});
