import { beforeEach, expect, test } from 'vitest';
import { buildSettings } from '../core/buildSettings';
import { SocketEventType } from '../core/enums';
import { createStores } from '../core/registry';
import {
  type Chat,
  ChatContentType,
  ChatStatus,
  ChatSystemMsgType,
  ChatType,
  SocketStatus,
} from '../models/chat';
import { chatBuilder } from '../models/chat/chatBuilder';
import { ClubTaskStatus } from '../models/club';
import { chatDao } from './chatDao';
import { socketEventDao } from './socketEventDao';

createStores().selfStore = { userInfo: { id: '7' } } as never;
createStores().appStore = {} as never;

let friend = 100;
/** Each test has a conversation of its own. */
beforeEach(() => {
  friend += 1;
});
const target = () => String(friend);

const text = (id: string, { sender = target(), type = ChatType.Private, ...more }: Partial<Chat> = {}) =>
  ({
    ...chatBuilder.buildText(
      target(),
      type,
      sender,
      { text: id },
      1000,
      ChatStatus.Success,
      `${id}@${target()}`,
    ),
    ...more,
  }) as Chat;
const ids = (chats: Chat[]) => chats.map(({ id }) => id.split('@')[0]).join(' ');
const page = async (type = ChatType.Private) =>
  ids((await chatDao.queryPage('7', target(), type, 0, 100)).list);

test('a message is stored once, and is read as it was stored', async () => {
  const first = text('a', { target: friend as never });
  expect(
    ids(await chatDao.insert([first, undefined, text('b'), { ...text('a'), createTime: 5 } as Chat])),
  ).toBe('a b');
  expect(ids(await chatDao.insert([text('b'), text('c'), text('a')]))).toBe('c');
  expect(await page()).toBe('c b a');

  const { socketPos: _, ...stored } = (await chatDao.queryById(first.id, '7'))!;
  const { socketPos: __, ...given } = first;
  expect(stored).toEqual({ ...given, target: target() });
});

test('a batch of any size is stored in its order', async () => {
  const many = Array.from({ length: 2500 }, (_, index) => text(`${index}`));
  await chatDao.insert([many[1200]]);
  expect(await chatDao.insert(many)).toHaveLength(2499);
  const page = (offset: number) => chatDao.queryPage('7', target(), ChatType.Private, offset, 3);
  expect(ids((await page(2)).list)).toBe('2497 2496 2495');
  expect([(await page(2496)).hasOlder, (await page(2497)).hasOlder]).toEqual([true, false]);
});

test('a message that arrives after later ones of its sender is listed before them', async () => {
  const at = (createTime: number, more: Partial<Chat> = {}) => text(`${createTime}`, { createTime, ...more });
  await chatDao.insert([at(1), at(4), text('own', { sender: '7', createTime: 9 }), at(5)]);
  await chatDao.insert([at(3), at(7)]);
  expect(await page()).toBe('7 5 own 4 3 1');
  await chatDao.insert([at(8), at(6), at(2)]);
  expect(await page()).toBe('8 7 6 5 own 4 3 2 1');
});

test('a gift that is sent again and again during a call is one message, with the largest count', async () => {
  let arrivals = 0;
  const count = async (_: unknown, arrived: Chat[]) => {
    arrivals += arrived.length;
  };
  const gift = (number: number) =>
    chatBuilder.buildGift(
      target(),
      ChatType.Private,
      target(),
      { number },
      1,
      ChatStatus.Success,
      `packetgift_${friend}`,
    );
  const numbers = async (...given: number[]) =>
    (await chatDao.insert(given.map(gift), count)).map(
      ({ content }) => (content as { number: number }).number,
    );

  expect(await numbers(2, 4)).toEqual([4]);
  expect(await numbers(3, 5)).toEqual([5]);
  expect(await numbers(3, 5)).toEqual([]);
  expect((await chatDao.queryById(`packetgift_${friend}`, '7'))?.content).toMatchObject({ number: 5 });
  expect(arrivals).toBe(1);
});

test('the unread span reaches back to the first unread message of another member', async () => {
  const own = { sender: '7' };
  await chatDao.insert([text('old'), text('1'), text('2'), text('own', own), text('3'), text('last', own)]);
  const open = (unread: number) => chatDao.queryFirstPage('7', target(), ChatType.Private, 2, unread);

  expect(await open(3)).toMatchObject({ hasOlder: true, unReadSpan: 5 });
  expect(ids((await open(3)).list)).toBe('last 3');
  expect((await open(0)).unReadSpan).toBe(0);
  expect((await open(99)).unReadSpan).toBe(6);
});

test('a message of an earlier version loads nothing from foreign hosts', async () => {
  const content = {
    originUrl: 'https://tracker.example/1.png',
    thumbnailUrl: `${buildSettings.storage}/1.png`,
    width: 3,
  };
  await chatDao.insert([{ ...text('old'), contentType: ChatContentType.Image, content } as Chat]);
  expect((await chatDao.queryById(`old@${target()}`, '7'))?.content).toEqual({
    thumbnailUrl: content.thumbnailUrl,
    width: 3,
  });
});

test('messages that the service has removed from the world channel are hidden, except packets and own ones', async () => {
  const inWorld = (id: string, socketPos: number, more: Partial<Chat> = {}) =>
    ({ ...text(id, { type: ChatType.World, ...more }), owner: 'world', target: 'world', socketPos }) as Chat;
  await chatDao.insert([
    inWorld('kept', 1),
    inWorld('deleted', 2),
    inWorld('packet', 3, { contentType: ChatContentType.Packet }),
    inWorld('own', 4, { sender: '7' }),
    inWorld('notice', 5, {
      contentType: ChatContentType.System,
      content: { type: ChatSystemMsgType.WorldOtherReceivePacket, data: {} },
    }),
  ]);
  const status = SocketStatus.Delete;
  const changed = await chatDao.batchSocketUpdate(
    [{ status }, { pos: 4, status }, { pos: 99, status }, { pos: 2, status }, { pos: 3, status }],
    'world',
    'world',
    ChatType.World,
  );
  expect(ids(changed)).toBe('own deleted packet');

  const { list } = await chatDao.queryPage('world', 'world', ChatType.World, 0, 10, '7');
  expect(ids(list)).toBe('notice own packet kept');
  expect(ids([(await chatDao.queryForLastWorldChatBubble('7'))!])).toBe('own');
  expect(ids([(await chatDao.queryForLastWorldChatBubble('8'))!])).toBe('packet');
});

test('a message is recalled only by its sender, in its own conversation, and once', async () => {
  await chatDao.insert([text('mine')]);
  const recall = (more: Partial<Chat>) =>
    ({ ...text('mine'), contentType: ChatContentType.Recall, ...more }) as Chat;

  const foreign = [recall({ sender: '8' }), recall({ target: '8' }), recall({ type: ChatType.Club })];
  expect(await chatDao.recall(foreign)).toEqual({ changed: [], former: [], unknown: foreign });
  const { changed, former } = await chatDao.recall([recall({ sender: friend as never })]);
  expect(former).toMatchObject([{ content: { text: 'mine' } }]);
  expect(changed.map(({ status, content }) => [status, content])).toEqual([[ChatStatus.recallSuccess, {}]]);
  expect(await chatDao.recall([recall({})])).toEqual({ changed: [], former: [], unknown: [] });
  const [{ id, owner }] = changed;
  await chatDao.changeContent(id, owner, () => ({ translateText: 'a translation that was on its way' }));
  expect(await chatDao.queryById(id, owner)).toEqual(changed[0]);
});

test('a packet is found by its id, stored as number or string, but not by a remark that looks like one', async () => {
  const packet = (packId: string | number, remark = '') =>
    chatBuilder.buildPacket(target(), ChatType.Club, '8', { remark, packId }, 1, ChatStatus.Success);
  const [other, number, textual] = [packet(9, '"packId":55,'), packet(55), packet("6'%")];
  await chatDao.insert([other, number, textual]);
  expect((await chatDao.queryChatByPacketId('7', '55'))?.id).toBe(number.id);
  expect((await chatDao.queryChatByPacketId('7', "6'%"))?.id).toBe(textual.id);
  expect(await chatDao.queryChatByPacketId('7', 5)).toBeNull();
});

test('pictures and videos are sorted by the time at which they were sent', async () => {
  const picture = (id: string, createTime: number) =>
    text(id, { createTime, contentType: ChatContentType.Image });
  await chatDao.insert([picture('second', 2), picture('first', 1), text('none'), picture('third', 3)]);
  const media = async (offset: number, limit: number) =>
    ids((await chatDao.queryPageByImageAndVideo('7', target(), ChatType.Private, offset, limit)).list);
  expect(await media(1, 1)).toBe('second');
  expect(await media(5, -1)).toBe('third second first');
});

test('a message that was being sent when the app ended has failed, and moves to the end when it is sent again', async () => {
  const loading = text('sending', { status: ChatStatus.Loading });
  await chatDao.insert([loading, text('next')]);
  await chatDao.updateChatLoading2Fail(async () => {});
  expect((await chatDao.queryById(loading.id, '7'))?.status).toBe(ChatStatus.Fail);
  await chatDao.reinsert({ ...loading, status: ChatStatus.Success });
  expect(await page()).toBe('sending next');
  await chatDao.delete(loading.id, '7');
  expect(await chatDao.reinsert(loading)).toBeUndefined();
  expect(await page()).toBe('next');
  expect(await chatDao.update('nobody', '7', { status: ChatStatus.Fail })).toBeUndefined();
});

test('missed calls are marked as seen', async () => {
  const call = chatBuilder.buildVideoCallClose(
    target(),
    ChatType.Private,
    target(),
    { type: 4, isActive: 0, duration: 1, isTip: 1 },
    1,
    ChatStatus.Success,
  );
  await chatDao.insert([call, text('"isTip":1')]);
  await chatDao.resetVideoCallTip('7', target(), ChatType.Private);
  expect((await chatDao.queryById(call.id, '7'))?.content).toEqual({ ...call.content, isTip: 0 });
});

test("likes of an answer add up, and the member's own like approves it", async () => {
  const answer = (id: string, status: ClubTaskStatus) =>
    text(id, { contentType: ChatContentType.Image, content: { width: 1, clubTaskSubmit: { status } } });
  const like = async (chat: Chat) => {
    const praises = ['8', '8', 7 as never].map((userId) => ({ userId, diamonds: 10 }));
    return chatDao.updateClubTaskPraiseInfo(chat.id, '7', praises, 'clubTaskSubmit');
  };
  const [open, refused] = [answer('open', ClubTaskStatus.NoComment), answer('refused', ClubTaskStatus.Bad)];
  await chatDao.insert([open, refused]);

  const praise_users = [
    { userId: '8', num: 2 },
    { userId: 7, num: 1 },
  ];
  expect((await like(open))?.content).toEqual({
    width: 1,
    clubTaskSubmit: { status: ClubTaskStatus.Good, praise_diamonds: 30, praise_users },
  });
  await like(refused);
  expect((await like(refused))?.content).toMatchObject({
    clubTaskSubmit: { status: ClubTaskStatus.Bad, praise_diamonds: 60 },
  });
  await socketEventDao.known([], SocketEventType.Counted); // waits until the table exists
  for (const event of [1, 1, 2, { toString: 1 } as never]) {
    const praises = [{ event, userId: '8', diamonds: 10 }]; // of the two likes with event 1, only one counts
    await chatDao.updateClubTaskPraiseInfo(refused.id, '7', praises, 'clubTaskSubmit');
  }
  expect((await chatDao.queryById(refused.id, '7'))?.content).toMatchObject({
    clubTaskSubmit: { praise_diamonds: 90 },
  });
  await chatDao.updateClubTaskStatus(open.id, '7', ClubTaskStatus.Bad, 8, 'clubTaskSubmit');
  const kept = await chatDao.updateClubTaskStatus(open.id, '7', ClubTaskStatus.Good, '', 'clubTaskSubmit');
  expect(kept?.content).toMatchObject({ clubTaskSubmit: { status: ClubTaskStatus.Good, refuseUserId: '8' } });
});
