import { expect, test, vi } from 'vitest';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { Flag } from '../../core/enums';
import { VideoCallCloseType as End, VideoSessionStatus } from '../../models/call/enums';
import { ChatType } from '../../models/chat/enums';

const [leo, lin, grace] = ['10001', '10002', '10003'];

freshWorlds();

async function phone(id: string, folder?: string, areFriendsLoaded = true) {
  const client = await openClient({ folder });
  if (!areFriendsLoaded) client.config.startGate.sideLimit = 50;
  const { videoCallService } = await import('./videoCallService');
  const { spend } = await import('../spending/spend');
  const { callGift } = await import('../spending/gifts');
  const { callDevice } = await import('../../platform/calls/index.node');
  await client.signIn(id);
  const { appStore, selfStore, videoCallStore, privateChatHistoryStore } = client.stores;
  await vi.waitFor(() => expect(appStore.isSocketConnect).toBe(true));
  if (areFriendsLoaded) await vi.waitFor(() => expect(selfStore.friendList).toBeDefined());
  return {
    ...client,
    calls: videoCallService,
    lostAnswer: client.lostAnswer,
    give: (id: number, receiverId: string) =>
      spend(
        callGift,
        { gift: { id, name: '蛋糕', image: 'birthday-cake.png' }, receiverId, flag: Flag.yes, since: 0 },
        20,
      ),
    store: videoCallStore,
    self: selfStore,
    device: callDevice,
    /** The message about the last call in the chat with a member. */
    record: (other: string) =>
      privateChatHistoryStore.getHistoryByTarget(other, ChatType.Private)?.lastChat?.content,
    unread: (other: string) => privateChatHistoryStore.getUnReadNumByTarget(other, ChatType.Private),
  };
}
type Phone = Awaited<ReturnType<typeof phone>>;

const rings = ({ device, store }: Phone) =>
  vi.waitFor(() => {
    expect(device.tones).toEqual(['ringtone']);
    expect(store.isModalVisible).toBe(true);
  });

async function connect(caller: Phone, callee: Phone, calleeId: string) {
  expect(await caller.calls.request(calleeId)).toEqual({ flag: true });
  await rings(callee);
  await callee.calls.response(true);
  await vi.waitFor(() => {
    for (const { store, device } of [caller, callee]) {
      expect(store.session?.status).toBe(VideoSessionStatus.Call);
      expect(store.session?.remoteStream).toBeDefined();
      expect(device.line?.state).toBe('connected');
      expect(device.tones).toEqual([]);
    }
    expect(caller.store.session?.isShowRemoteRTCView).toBe(true); // a woman is seen from the start
  });
}

test('two friends talk, give each other gifts and hang up; a third finds them busy', async () => {
  const [a, b, c] = [await phone(leo), await phone(lin), await phone(grace)];
  await connect(a, b, lin);

  a.calls.setMute(true);
  a.calls.setCameraOpen(true);
  await vi.waitFor(() => expect(b.store.session?.isShowRemoteRTCView).toBe(true));
  expect(a.device).toMatchObject({ camera: true, microphone: false });

  await b.chats.startChat(b.stores.privateChatStore, leo);
  expect(await c.calls.request(lin)).toEqual({ flag: true });
  await vi.waitFor(() => {
    expect(c.store.session?.lastVideoCallClose?.type).toBe(End.Decline);
    expect(c.store.isModalVisible).toBe(true); // the caller can read why the call ended
    expect(b.record(grace)).toMatchObject({ type: End.Timeout, isTip: Flag.yes });
    expect(b.unread(grace)).toBe(1);
  });

  a.lostAnswer('POST /gifts/video');
  expect((await a.give(4, lin)).paid).toBe(true);
  await vi.waitFor(() => expect(a.record(lin)).toMatchObject({ name: '蛋糕', number: 1 }));

  const { diamond: diamonds } = service.control.change(leo, {}); // the phone's own balance may be out of date
  const first = await a.calls.sendGift(4, '蛋糕', 'cake.png', 1, Flag.yes);
  const second = await a.calls.sendGift(4, '蛋糕', 'cake.png', 1, Flag.yes);
  expect(second).toMatchObject({
    gift_packet_id: first.gift_packet_id,
    packet_num: 2,
    account: diamonds - 40,
  });
  await vi.waitFor(() => expect(b.store.shouldPacketVideoGift(4, leo, 2)?.num).toBe(2));

  a.calls.hangup();
  await vi.waitFor(() => {
    expect(a.store.session).toBeUndefined();
    expect(a.device).toMatchObject({ camera: false, microphone: false });
    expect(a.record(lin)).toMatchObject({ type: End.Hangup, isActive: Flag.yes });
    expect(b.record(leo)).toMatchObject({ type: End.Hangup, isActive: Flag.no });
  });
  expect((a.record(lin) as { duration: number }).duration).toBeGreaterThan(0);
  await expect(a.calls.sendGift(4, '蛋糕', 'cake.png', 1, Flag.yes)).rejects.toBe('session is close');
});

test('a gift that is too late for its call reaches nobody, not even the next caller', async () => {
  const [a, b, c] = [await phone(leo), await phone(lin), await phone(grace)];
  await connect(a, b, lin);
  const diamonds = a.self.userDiamond;
  service.control.faults({
    path: '/gifts/usersend',
    hold: async () => {
      a.calls.hangup();
      await vi.waitFor(() => expect(a.store.session).toBeUndefined());
      await c.calls.request(leo);
      await rings(a);
    },
  });
  expect(await a.give(4, lin)).toEqual({ paid: false });
  await a.self.updateUserInfoWithApi();
  expect(a.self.userDiamond).toBe(diamonds);
}, 30_000);

test('a call that is refused or withdrawn stops ringing on both sides and tells how it ended', async () => {
  const [a, b] = [await phone(leo), await phone(lin)];
  const ended = (type: End, tip: Flag) =>
    vi.waitFor(() => {
      expect(a.record(lin)).toMatchObject({ type, isTip: Flag.no });
      expect(b.record(leo)).toMatchObject({ type, isTip: tip });
      for (const { store, device } of [a, b]) {
        expect(device.tones).toEqual([]);
        expect(store.session).toBeUndefined();
      }
    });

  await a.calls.request(lin);
  await rings(b);
  await b.calls.response(false);
  await ended(End.Decline, Flag.no);

  await a.calls.request(lin);
  await rings(b);
  const unread = b.unread(leo);
  service.control.sockets(lin, 'repeat');
  a.calls.cancel();
  await ended(End.Cancel, Flag.yes);
  expect(b.unread(leo)).toBe(unread + 1); // one message, though the caller's `cancel` arrived twice
});

test('friends can call each other before their lists of friends are loaded', async () => {
  service.control.faults({ path: '/friends', hold: () => new Promise(() => {}), times: 9 });
  const [a, b] = [await phone(leo, undefined, false), await phone(lin, undefined, false)];
  await connect(a, b, lin);
  expect([a.self.friendList, b.self.friendList]).toEqual([undefined, undefined]);
});

test('a member who has blocked a friend hears nothing of the calls, and can be called by others', async () => {
  const [a, b, c] = [await phone(leo), await phone(lin), await phone(grace)];
  const unread = b.unread(leo);
  service.control.change(lin, { blocks: [leo] });
  expect(await a.calls.request(lin)).toEqual({ flag: true });
  a.calls.cancel();
  await vi.waitFor(() => expect(a.record(lin)).toMatchObject({ type: End.Cancel }));
  await connect(c, b, lin);
  expect([b.store.session?.userId, b.unread(leo)]).toEqual([grace, unread]);
});

test('a refused call does not ring again when its caller was offline and comes back', async () => {
  const [a, b] = [await phone(leo), await phone(lin)];
  for (const trouble of ['lose-answer', 'lose-answer'] as const) service.control.sockets(leo, trouble);
  void a.calls.request(lin);
  await rings(b);
  for (const trouble of ['refuse', 'cut'] as const) service.control.sockets(leo, trouble);
  await b.calls.response(false);
  await vi.waitFor(() => expect(b.store.session).toBeUndefined());
  service.control.sockets(leo, 'accept');
  await vi.waitFor(() => expect(a.store.session).toBeUndefined());
  await a.chats.startChat(a.stores.privateChatStore, lin);
  await a.chats.sendText(a.stores.privateChatStore, { text: 'Later, then' });
  await vi.waitFor(() => expect(b.record(leo)).toMatchObject({ text: 'Later, then' }));
  expect([b.store.session, b.device.tones]).toEqual([undefined, []]);
});

test('signals that are sent while the connection breaks are sent again', async () => {
  const [a, b] = [await phone(leo), await phone(lin)];
  await a.calls.request(lin);
  await rings(b);
  b.calls.response(true);
  service.control.sockets(lin, 'cut');
  await vi.waitFor(() => expect(a.store.session?.status).toBe(VideoSessionStatus.Call));

  a.calls.hangup();
  service.control.sockets(leo, 'cut');
  await vi.waitFor(() => expect(b.record(leo)).toMatchObject({ type: End.Hangup, isActive: Flag.no }));
});

test('a call during which the app ended is recorded after a restart, and ends for the other', async () => {
  let [a, b] = [await phone(leo), await phone(lin)];
  await a.calls.request(lin);
  await rings(b);
  a.kill();
  a = await phone(leo, a.folder);
  expect(a.record(lin)).toMatchObject({ type: End.Cancel });
  await vi.waitFor(() => expect([b.store.openSession, b.device.tones]).toEqual([undefined, []]));
  await vi.waitFor(() => expect(b.store.session).toBeUndefined());
  expect([b.record(leo), b.unread(leo)]).toMatchObject([{ type: End.Cancel, isTip: Flag.yes }, 1]);

  await connect(a, b, lin);
  b.kill();
  b = await phone(lin, b.folder);
  expect(b.record(leo)).toMatchObject({ type: End.Hangup });
  expect(b.unread(leo)).toBe(1); // a call that she has answered is not unread
});

test('a phone whose app ends while it rings goes on ringing after a restart, until the caller gives up', async () => {
  let [a, b] = [await phone(leo), await phone(lin)];
  await a.calls.request(lin);
  await rings(b);
  b.kill();
  b = await phone(lin, b.folder);
  await rings(b);
  expect(a.store.openSession?.status).toBe(VideoSessionStatus.Request);
  await b.calls.response(true);
  await vi.waitFor(() =>
    expect([a, b].map(({ device }) => device.line?.state)).toEqual(['connected', 'connected']),
  );
  a.calls.hangup();
  await vi.waitFor(() => expect([a.store.session, b.store.session]).toEqual([undefined, undefined]));

  await a.calls.request(lin);
  await rings(b);
  const unread = b.unread(leo);
  b.kill();
  a.calls.cancel();
  b = await phone(lin, b.folder);
  await vi.waitFor(() => expect(b.record(leo)).toMatchObject({ type: End.Cancel, isTip: Flag.yes }));
  await vi.waitFor(() =>
    expect([b.store.session, b.device.tones, b.unread(leo)]).toEqual([undefined, [], unread + 1]),
  );
});

test('a member who was offline finds the missed call, even if the app of its caller has ended', async () => {
  const [a, b] = [await phone(leo), await phone(lin)];
  const unread = b.unread(leo);
  service.control.sockets(lin, 'refuse');
  service.control.sockets(lin, 'cut');
  await vi.waitFor(() => expect(b.stores.appStore.isSocketConnect).toBe(false));
  await a.calls.request(lin);
  a.kill();
  service.control.sockets(lin, 'accept');
  await vi.waitFor(() => expect(b.record(leo)).toMatchObject({ type: End.Timeout, isTip: Flag.yes }), 20_000);
  expect([b.unread(leo), b.store.session]).toEqual([unread + 1, undefined]);
});
