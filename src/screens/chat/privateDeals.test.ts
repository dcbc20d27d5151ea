import { beforeEach, expect, test, vi } from 'vitest';
import { Device } from '../../../service/testing/device';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { FileType } from '../../core/enums';
import { sleep } from '../../core/sleep';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import type { GiftContent, PacketContent } from '../../models/chat/content';
import { ChatGiftStatus, ChatType, ChatContentType as Kind, PacketChatStatus } from '../../models/chat/enums';

const leo = '10001';
const yueran = '10002';

/** The gift's animation ends when this resolves. */
let animationEnds = Promise.resolve();

/** Signs a member in, with the callbacks of the chat with `peer`. */
async function open(id: string, peer: string) {
  const client = await openClient({ answers: ['confirm'], views: { giftOpening: () => animationEnds } });
  const { callbacks } = (await import('./privateDeals')).privateDeals(peer);
  const { friendApi } = await import('../../api/friendApi');
  const { personalTaskApi } = await import('../../api/personalTaskApi');
  const { uploadApi } = await import('../../api/uploadApi');
  const { giftStates } = await import('../../services/chat/gifts');
  await client.signIn(id);
  await client.chats.startChat(client.stores.privateChatStore, peer);
  const newest = (kind: Kind): Chat | undefined =>
    client.stores.privateChatStore.message?.list.findLast(({ contentType }) => contentType === kind);
  return { ...client, on: callbacks, giftStates, friendApi, personalTaskApi, uploadApi, newest };
}

freshWorlds();
let a: Awaited<ReturnType<typeof open>>;
let b: typeof a;
beforeEach(async () => {
  animationEnds = Promise.resolve();
  a = await open(leo, yueran);
  b = await open(yueran, leo);
});

const shown = ({ seen }: Client, what: string) =>
  seen.filter(([did, name]) => did === what && name).map(([, name]) => name);
const arrival = (client: typeof a, kind: Kind) =>
  vi.waitFor(() => {
    const chat = client.newest(kind);
    expect(chat).toBeDefined();
    return chat!;
  });

test('a gift opens once, however often it is touched', async () => {
  await a.friendApi.sendGift({ gift_id: 3, receiver_id: yueran, num: 2, private_flag: 1 });
  const gift = await arrival(b, Kind.Gift);
  await Promise.all([b.on.openGift!(gift), b.on.openGift!(gift)]);
  expect(shown(b, 'show')).toEqual(['giftOpening']);
  const opened = b.newest(Kind.Gift)!;
  expect(opened.content).toMatchObject({ status: ChatGiftStatus.Unwrapped, number: 2, totalTicket: 20 });

  await b.on.openGift!(opened);
  await b.on.openGift!(gift); // a repeated request, as from a phone that lost the first response
  expect(shown(b, 'show')).toEqual(['giftOpening']);
});

test('the sender of a gift sees whether it was opened or returned, even if another phone received the event', async () => {
  const day = 24 * 3600_000;
  const { appStore, selfStore } = a.stores;
  const give = async () => {
    const before = a.newest(Kind.Gift)?.id;
    await a.friendApi.sendGift({ gift_id: 3, receiver_id: yueran, num: 2, private_flag: 1 });
    const sent = await vi.waitFor(() => {
      const gift = a.newest(Kind.Gift);
      expect(gift?.id).not.toBe(before);
      return gift as ChatOf<Kind.Gift>;
    });
    service.control.clock({ by: 60_000 });
    return sent;
  };
  const [opened, returned] = [await give(), await give()];
  appStore.disconnectSocket();
  const other = await Device.with(service, selfStore.token!).connect({ 'private msg': () => {} });
  const boxes = b.stores.privateChatStore.message!.list.filter((chat) => chat.contentType === Kind.Gift);
  await b.on.openGift!(boxes.at(-2)!);
  const state = async ({ id }: Chat) => {
    const chat = await a.chatDao.queryById(id, leo);
    return (chat as ChatOf<Kind.Gift>).content.status;
  };
  await a.on.openGift!(opened);
  expect(await state(opened)).toBe(ChatGiftStatus.Wrapped); // still closed, as far as the giver's phone knows

  service.control.clock({ by: 2 * day });
  const isNews = ({ event }: { event: string }) => event === 'private msg';
  await vi.waitFor(() => expect(service.control.waiting(leo).filter(isNews)).toEqual([]));
  other.close();
  await a.stores.selfStore.updateUserInfoWithApi(); // any request: the response tells the phone the new time
  for (const gift of [opened, returned]) a.giftStates.seen(gift);
  await vi.waitFor(async () => {
    expect(await state(opened)).toBe(ChatGiftStatus.Unwrapped);
    expect(await state(returned)).toBe(ChatGiftStatus.Expired);
  });
});

test('a gift stays closed in its message and in the unread count until the animation has ended', async () => {
  const waiting = () =>
    b.stores.privateChatHistoryStore.getHistoryByTarget(leo, ChatType.Private)?.unWrapGiftNum;
  const status = () => (b.newest(Kind.Gift)!.content as GiftContent).status;
  await a.friendApi.sendGift({ gift_id: 3, receiver_id: yueran, num: 2, private_flag: 1 });
  const gift = await arrival(b, Kind.Gift);
  await vi.waitFor(() => expect(waiting()).toBe(1));
  const before = status();
  let isOpen = () => {};
  animationEnds = new Promise((resolve) => {
    isOpen = resolve;
  });
  const opening = b.on.openGift!(gift);
  await vi.waitFor(() => expect(shown(b, 'show')).toEqual(['giftOpening']));
  await sleep(600); // longer than the list of conversations takes to show a change
  expect([status(), waiting()]).toEqual([before, 1]);
  isOpen();
  await opening;
  await vi.waitFor(() => expect([status(), waiting()]).toEqual([ChatGiftStatus.Unwrapped, 0]));
});

test('a gift opens even if its picture never loads', async () => {
  await a.friendApi.sendGift({ gift_id: 3, receiver_id: yueran, num: 2, private_flag: 1 });
  service.control.faults({ path: '/media/icon/*', lose: 'rest' });
  await b.on.openGift!(await arrival(b, Kind.Gift));
  expect(shown(b, 'show')).toEqual(['giftOpening']);
});

test('a gift is shown as opened after a restart if the app was closed during its animation', async () => {
  const row = () => b.stores.privateChatHistoryStore.getHistoryByTarget(leo, ChatType.Private)!;
  await a.friendApi.sendGift({ gift_id: 3, receiver_id: yueran, num: 2, private_flag: 1 });
  const gift = await arrival(b, Kind.Gift);
  await vi.waitFor(() => expect(row().unWrapGiftNum).toBe(1));
  animationEnds = new Promise(() => {});
  b.on.openGift!(gift);
  await vi.waitFor(() => expect(shown(b, 'show')).toEqual(['giftOpening']));
  b.kill();

  Object.assign(b, await openClient({ folder: b.folder }));
  await b.start();
  const opened = { status: ChatGiftStatus.Unwrapped, number: 2, totalTicket: 20 };
  expect(row()).toMatchObject({ unWrapGiftNum: 0, lastChat: { content: opened } });
  expect((await b.chatDao.queryById(gift.id, yueran))?.content).toMatchObject(opened);
});

/** The friend answers a task of the member. Resolves to the message with the answer. */
async function taskAnswer(): Promise<Chat> {
  const { list } = await b.personalTaskApi.getPersonalTask(leo);
  const { file_id } = await b.uploadApi.createUcloudUpload(FileType.Image, 300, 200);
  await b.personalTaskApi.submitTask(
    list.find(({ content_type }) => content_type === FileType.Image)!.id,
    file_id,
  );
  service.control.review({ approved: true });
  return arrival(a, Kind.Image);
}

test('a gift opens while the request for a reward is still pending', async () => {
  const proof = await taskAnswer();
  await b.friendApi.sendGift({ gift_id: 3, receiver_id: leo, num: 2, private_flag: 1 });
  const gift = await arrival(a, Kind.Gift);
  const asked = new Promise<void>((resolve) => {
    const hold = () => {
      resolve();
      return new Promise<void>(() => {});
    };
    service.control.faults({ path: '/personal_task/like', hold });
  });
  a.on.praiseP2PTask!(proof);
  await asked;
  await a.on.openGift!(gift);
  expect(shown(a, 'show')).toEqual(['giftOpening']);
});

test('a reward whose response got lost appears in both chats', async () => {
  const proof = await taskAnswer();
  a.lostAnswer('POST /personal_task/like');
  await a.on.praiseP2PTask!(proof);
  const [given, got] = [await arrival(a, Kind.Packet), await arrival(b, Kind.Packet)];
  expect([given.id, given.content]).toMatchObject([
    got.id,
    { packId: (got.content as PacketContent).packId },
  ]);
  expect(a.newest(Kind.Image)!.content).toMatchObject({ personalTaskSubmit: { isLike: 1 } });
});

test.each([1, 10])(
  'at %i diamonds a yuan, a liked task answer brings a packet with the announced amount, which opens once',
  async (diamondsPerYuan) => {
    service.control.settings({ diamondsPerYuan });
    await a.stores.appStore.updateBackendConifgWithApi();
    const proof = await taskAnswer();
    await a.on.praiseP2PTask!(proof);
    expect(a.newest(Kind.Image)!.content).toMatchObject({ personalTaskSubmit: { isLike: 1 } });

    const packet = await arrival(b, Kind.Packet);
    const { totalMoney } = packet.content as PacketContent;
    expect(a.seen.find(([what]) => what === 'ask')?.[2]).toContain(`￥${totalMoney} `);
    await b.on.openPacket!(packet);
    expect(b.seen.at(-1)).toMatchObject(['show', 'openPacket', { privateUserId: leo, hasOutTime: false }]);
    await b.actions.receivePacket((packet.content as { packId: string }).packId);
    await b.on.openPacket!(packet);
    await vi.waitFor(() => {
      expect(b.newest(Kind.Packet)!.content).toMatchObject({ status: PacketChatStatus.Receive });
      expect(shown(b, 'open')).toContain('PacketDetail');
    });
  },
);
