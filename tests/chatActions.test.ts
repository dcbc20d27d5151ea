import { expect, test, vi } from 'vitest';
import { Flag, TranslateStatus } from '../src/core/enums';
import {
  type Chat,
  ChatContentType,
  ChatGiftStatus,
  type ChatOf,
  ChatStatus,
  ChatType,
  PacketChatStatus,
  PackType,
  type TextContent,
} from '../src/models/chat';
import { ClubTaskStatus } from '../src/models/club';
import type { Client, Options } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';

freshWorlds();

async function member(id: string, options?: Options): Promise<Client> {
  const client = await openClient(options);
  if (options?.folder) await client.start();
  else await client.signIn(id);
  await vi.waitFor(() => expect(client.stores.appStore.translation).toBeDefined());
  return client;
}

type Room = Client['stores']['clubChatStore'];

const isPacket = (chat: Chat): chat is ChatOf<ChatContentType.Packet> =>
  chat.contentType === ChatContentType.Packet;

const isTaskAnswer = (chat: Chat): chat is ChatOf<ChatContentType.Image | ChatContentType.Video> =>
  'personalTaskSubmit' in chat.content;

const refuse = (path: string, status: number, error_message: string, times = 1) =>
  service.control.faults({ path, status, body: { error_message }, times });

test('a translation is requested once, can be hidden and shown again, and is stored', async () => {
  let a = await member(leo);
  const open = () => a.chats.startChat(a.stores.privateChatStore, yueran);
  const shown = () => a.stores.privateChatStore.message!.list.at(-1) as ChatOf<ChatContentType.Text>;
  /** Chooses an entry of a message's menu. */
  const choose = (entry: string, menu: 'buildBaseChatActionList' | 'buildTranslateActionList') => {
    const actions = a.display[menu](a.stores.privateChatStore, shown());
    actions.find(({ operationName }) => operationName === entry)!.operate();
  };
  const becomes = (content: TextContent) => vi.waitFor(() => expect(shown().content).toMatchObject(content));
  await open();
  service.control.message(yueran, { to: leo, text: '早上好' });
  await becomes({ text: '早上好' });

  refuse('/trans', 500, 'down');
  refuse('/api-translate', 500, 'down');
  choose('Translate', 'buildBaseChatActionList');
  await becomes({ translateStatus: TranslateStatus.Fail });

  a.kill();
  a = await member(leo, { folder: a.folder });
  await open();
  choose('Retry', 'buildTranslateActionList');
  const translateText = '[en] 早上好';
  await becomes({ translateStatus: TranslateStatus.Success, translateText });

  // Further requests for a translation fail: the app must use the stored one.
  refuse('/trans', 500, 'down', 9);
  refuse('/api-translate', 500, 'down', 9);
  choose('Hide', 'buildBaseChatActionList');
  await becomes({ translateStatus: TranslateStatus.Hide });
  choose('Translate', 'buildBaseChatActionList');
  await becomes({ translateStatus: TranslateStatus.Success, translateText });
});

test('a red packet in a club is paid once, shown once and opened once', async () => {
  const a = await member(leo);
  const b = await member(yueran);
  const club = await vi.waitFor(() => {
    const [own] = a.stores.selfStore.createClubList;
    expect(b.stores.selfStore.isMyClubOrJoinClub(own.id)).toBe(true);
    return own.id;
  });
  const rooms = [a, b].map(({ stores }) => stores.clubChatStore);
  await Promise.all([a.chats.startChat(rooms[0], club), b.chats.startChat(rooms[1], club)]);
  const packets = (room: Room) => room.message!.list.filter(isPacket);
  const lastLine = (client: Client, room: Room) => client.display.lastChatClub(room.message!.list.at(-1));
  const before = rooms.map((room) => packets(room).length);
  const diamond = a.stores.selfStore.userInfo!.diamond!;
  const packet = { type: PackType.Reward, club_id: club, total_money: 10, user_num: 1, memo: 'Tea' } as const;

  refuse('/clubs/packet', 403, 'Diamond Not Enough');
  await expect(a.actions.sendPacket(packet)).rejects.toThrow('Diamond Not Enough');
  expect([a.stores.selfStore.userInfo!.diamond, packets(rooms[0]).length]).toEqual([diamond, before[0]]);

  expect(await a.actions.sendPacket(packet)).toMatchObject({ remain_diamond: diamond - 100 });
  await vi.waitFor(() => expect(packets(rooms[1])).toHaveLength(before[1] + 1));
  const [given, got] = rooms.map((room) => packets(room).at(-1)!);
  expect(got.id).toBe(given.id);

  await b.actions.receivePacket(got.content.packId!, club, ChatType.Club);
  await vi.waitFor(() => {
    expect(lastLine(b, rooms[1])).toMatch(/^You opened .+'s Bonus Hongbao$/);
    expect(lastLine(a, rooms[0])).toMatch(/ opened your Bonus Hongbao, all Hongbaos were snatched\.$/);
  });
  expect(packets(rooms[0])).toHaveLength(before[0] + 1);

  const refusal = await b.actions.preReceivePacket(got.content.packId!).catch((error) => error);
  b.display.handlePreReceivePacketError(got, refusal);
  await a.display.handlePacketBrief(given);
  await vi.waitFor(() => expect(packets(rooms[1]).at(-1)!.content.status).toBe(PacketChatStatus.Receive));
  expect(packets(rooms[0]).at(-1)!.content.status).toBe(PacketChatStatus.Snatched);
});

test('a friend stays pinned and muted after a message and a restart, until deleted', async () => {
  let a = await member(leo);
  const row = () => a.stores.privateChatHistoryStore.getHistoryByTarget(yueran, ChatType.Private);
  service.control.message(yueran, { to: leo, text: 'one' });
  await vi.waitFor(() => expect(row()?.unReadNum).toBe(1));

  await a.actions.setFriendTop(yueran, Flag.yes);
  await a.actions.setFriendMask(yueran, Flag.yes);
  expect(row()).toMatchObject({ isTop: Flag.yes, unReadNum: 1 });
  service.control.message(yueran, { to: leo, text: 'two' });
  await vi.waitFor(() => expect(row()).toMatchObject({ isTop: Flag.yes, unReadNum: 2 }));

  a.kill();
  a = await member(leo, { folder: a.folder });
  await vi.waitFor(() => expect(row()?.isTop).toBe(Flag.yes));
  expect(a.actions.getFriendTopAndMask(yueran)).toEqual({ isTop: true, isMask: true });

  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(true));
  const clientData = { sessionId: 'a call', user: { id: yueran } };
  const call = { event: 'call', from: yueran, timestamp: Date.now(), clientData };
  service.control.event({ event: 'rtc', to: leo, data: call });
  await vi.waitFor(() => expect(a.stores.videoCallStore.openSession).toBeDefined());
  await a.actions.deleteFriend(yueran);
  expect(a.stores.videoCallStore.openSession).toBeUndefined();
  await vi.waitFor(() => expect(row()).toBeUndefined()); // the call that has ended was written into it
  expect(a.actions.getFriendTopAndMask(yueran)).toEqual({ isTop: false, isMask: false });
  expect((await a.chatDao.queryPage(leo, yueran, ChatType.Private, 0, 10)).list).toEqual([]);
});

test("a refused action updates the message's status, and still throws", async () => {
  const { actions, chats, stores, chatDao } = await member(leo);
  const { Gift, Image, Video } = ChatContentType;
  const gift = (status: ChatGiftStatus) => ({ recordId: 5, status });
  const personal = (isLike: Flag) => ({ personalTaskSubmit: { submitId: 3, isLike, isReject: Flag.no } });
  const daily = (status: ClubTaskStatus) => ({ clubTaskSubmit: { submit_id: 4, status } });
  const adventure = (status: ClubTaskStatus) => ({ clubAdventureGameSubmit: { submit_id: 4, status } });
  const { Wrapped, Unwrapped, Expired } = ChatGiftStatus;
  const { NoComment, Good, OverTime } = ClubTaskStatus;
  const [record, task, video] = [
    '/gifts/record/5',
    '/club_task/refuse/4',
    '/club_adventure_game/video_reject',
  ];

  const rows: [keyof typeof actions, string, number, string, ChatContentType, object, object][] = [
    ['openGift', record, 403, 'Gift Expired Limit', Gift, gift(Wrapped), gift(Expired)],
    ['openGift', record, 403, 'Has Received Gift', Gift, gift(Wrapped), gift(Unwrapped)],
    ['openGift', record, 409, 'Has Received Gift', Gift, gift(Wrapped), gift(Wrapped)],
    ['likePersonalTask', '/personal_task/like', 403, 'Already Liked', Image, personal(0), personal(1)],
    ['rejectPersonalTask', '/personal_task/reject', 403, 'Already Liked', Image, personal(0), personal(1)],
    ['rejectClubTask', task, 403, 'Task Is Over', Image, daily(NoComment), daily(OverTime)],
    ['rejectClubTask', task, 409, 'owner already like', Image, daily(NoComment), daily(Good)],
    ['rejectClubAdvTask', video, 403, 'Has Liked', Video, adventure(NoComment), adventure(Good)],
  ];
  for (const [index, [action, path, status, phrase, contentType, content, left]] of rows.entries()) {
    const place = { owner: leo, target: yueran, type: ChatType.Private, sender: yueran };
    const chat = { ...place, id: `message ${index}`, contentType, content, createTime: 1 } as Chat;
    await chats.onReceive(stores.privateChatStore, [{ ...chat, status: ChatStatus.Success }]);
    refuse(path, status, phrase);
    await expect((actions[action] as (chat: Chat) => Promise<unknown>)(chat)).rejects.toThrow(phrase);
    expect((await chatDao.queryById(chat.id, leo))?.content, phrase).toEqual(left);
  }
});

test('liking an answer to a personal task sends one reward, which both phones show once', async () => {
  const a = await member(leo);
  const b = await member(yueran);
  // Each client has its own modules. This import loads a module of `b`, the client opened last.
  const { personalTaskApi } = await import('../src/api/personalTaskApi');
  const { uploadApi } = await import('../src/api/uploadApi');
  await a.chats.startChat(a.stores.privateChatStore, yueran);
  await b.chats.startChat(b.stores.privateChatStore, leo);
  const shown = ({ stores }: Client) => stores.privateChatStore.message!.list;

  const { list } = await personalTaskApi.getPersonalTask(leo);
  const { file_id } = await uploadApi.createUcloudUpload(list[0].content_type);
  await personalTaskApi.submitTask(list[0].id, file_id);
  service.control.review({ approved: true });
  const answers = () => shown(a).filter(isTaskAnswer);
  await vi.waitFor(() => expect(answers()).toHaveLength(1));
  await a.actions.likePersonalTask(answers()[0], -1);
  expect(answers()[0].content.personalTaskSubmit!.isLike).toBe(Flag.yes);

  await vi.waitFor(() => expect(shown(b).some(isPacket)).toBe(true));
  const [given, got] = [a, b].map((client) => shown(client).filter(isPacket));
  expect(got.map(({ id }) => id)).toEqual(given.map(({ id }) => id));
  expect(got).toHaveLength(1);
  await expect(a.actions.likePersonalTask(answers()[0], -1)).rejects.toThrow('Already Liked');
});

test('two changes to the list of friends at the same time are both kept', async () => {
  const { actions, stores } = await member(leo);
  const { selfStore } = stores;
  await Promise.all([
    selfStore.localMergeFriendListTop(yueran, Flag.yes),
    selfStore.localMergeFriendList(yueran, Flag.yes),
  ]);
  expect(actions.getFriendTopAndMask(yueran)).toEqual({ isTop: true, isMask: true });
});
