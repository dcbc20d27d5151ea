import { expect, test, vi } from 'vitest';
import {
  FileCacheType,
  FileDirectionType,
  FileTaskStatus,
  FileTaskType,
  FileType,
  Flag,
  SocketEventType,
} from '../core/enums';
import { createStores } from '../core/registry';
import { type Chat, ChatStatus, ChatType, type PrivateChatHistory } from '../models/chat';
import { chatBuilder } from '../models/chat/chatBuilder';
import type { ClubChatHistory, ClubMsg } from '../models/club';
import type { FileTask } from '../models/file';
import { PacketFlag, type PartyChatInfoDto, PartyStatus, SigninFlag } from '../models/party';
import { AvatarFrame } from '../models/user';
import { chatBaseService } from '../services/chat/chatBaseService';
import { chatDao } from './chatDao';
import { clubChatHistoryDao } from './clubChatHistoryDao';
import { clubMessageCenterDao } from './clubMessageCenterDao';
import { DbManager } from './DbManager';
import { fileCacheDao } from './fileCacheDao';
import { fileTaskDao } from './fileTaskDao';
import { partyChatInfoDao } from './partyChatInfoDao';
import { privateChatHistoryDao } from './privateChatHistoryDao';
import { socketEventDao } from './socketEventDao';
import { spaceChatDao } from './spaceChatDao';
import { userDao } from './userDao';

createStores().selfStore = { userInfo: { id: '7' } } as never;
createStores().appStore = {} as never;

const message = (target: string, type: ChatType, text: string) =>
  chatBuilder.buildText(target, type, target, { text }, 1, ChatStatus.Success);
const textOf = (chat: Chat | null | undefined) => (chat?.content as { text?: string } | undefined)?.text;

const conversation = (target: string, more: Partial<PrivateChatHistory> = {}) => ({
  owner: '7',
  target,
  type: ChatType.Private as const,
  isTop: Flag.no,
  topTime: 1,
  chatTime: 1,
  unReadNum: 0,
  unWrapGiftNum: 0,
  unReadTipNum: 0,
  lastChat: null,
  ...more,
});

test('the list of conversations has pinned ones first, counts that never fall below 0, and last messages', async () => {
  const list = async () => privateChatHistoryDao.queryByOwner('7');
  await privateChatHistoryDao.merge([
    conversation('old', { chatTime: 2, unReadNum: 3, unReadTipNum: 1 }),
    conversation('new', { chatTime: 9 }),
    conversation('pinned early', { isTop: Flag.yes, topTime: 1, chatTime: 8 }),
    conversation('pinned late', { isTop: Flag.yes, topTime: 2 }),
    conversation('old', { type: ChatType.Party, chatTime: 1 }),
  ]);
  const order = (await list()).map(({ target, type }) => `${target} ${type}`);
  expect(order).toEqual(['pinned late 1', 'pinned early 1', 'new 1', 'old 1', 'old 5']);

  const old = async () =>
    (await list()).find(({ target, type }) => target === 'old' && type === ChatType.Private);
  await privateChatHistoryDao.merge([conversation('old', { chatTime: 3, unReadNum: 2, unWrapGiftNum: 1 })]);
  await privateChatHistoryDao.batchRecallTipMsg('7', ChatType.Private, new Map([['old', 2]]));
  expect(await old()).toMatchObject({ chatTime: 3, unReadNum: 5, unWrapGiftNum: 1, unReadTipNum: 0 });
  await privateChatHistoryDao.updateWithoutTime('7', 'old', ChatType.Private, -9, -1, 4);
  expect(await old()).toMatchObject({ chatTime: 3, unReadNum: 0, unWrapGiftNum: 0, unReadTipNum: 4 });

  await chatDao.insert([message('old', ChatType.Private, 'first'), message('old', ChatType.Private, 'last')]);
  await privateChatHistoryDao.refreshLastChat(await list());
  expect((await list()).map(({ lastChat }) => textOf(lastChat))).toEqual([
    undefined,
    undefined,
    undefined,
    'last',
    undefined,
  ]);
});

test('a message that was being sent when the app ended has failed in the list of conversations, too', async () => {
  const cut = { ...message('cut', ChatType.Private, 'Hello'), status: ChatStatus.Loading };
  await chatDao.insert([cut]);
  await privateChatHistoryDao.merge([conversation('cut', { lastChat: cut })]);
  await chatBaseService.init();
  const row = (await privateChatHistoryDao.queryByOwner('7')).find(({ target }) => target === 'cut');
  expect(row).toMatchObject({ unsent: ChatStatus.Fail, lastChat: { status: ChatStatus.Fail } });
});

test('each member has an own list of conversations, which follows every change and deletion', async () => {
  const targets = async (owner: string) =>
    (await privateChatHistoryDao.queryByOwner(owner)).map(({ target }) => target);
  const of = (owner: string, target: string) => ({ ...conversation(target), owner });
  await privateChatHistoryDao.merge([of('a', '1'), of('b', '1')]);
  expect(await Promise.all([targets('a'), targets('b')])).toEqual([['1'], ['1']]);
  await privateChatHistoryDao.merge([of('a', '2'), of('b', '3')]);
  await privateChatHistoryDao.delete('a', '1', ChatType.Private);
  expect(await Promise.all([targets('b'), targets('a')])).toEqual([['1', '3'], ['2']]);
  await privateChatHistoryDao.delete('a', '2', ChatType.Private);
  expect(await targets('a')).toEqual([]);
});

test('own clubs are listed separately, offsets are added to counts, and each club has its last message', async () => {
  const club = (clubId: string, more: Partial<ClubChatHistory> = {}) => ({
    owner: '7',
    clubId,
    clubName: clubId,
    clubOwner: '8',
    unReadNum: 0,
    updateTime: 1,
    ...more,
  });
  await clubChatHistoryDao.merge([
    club('a', { unReadNum: 3 }),
    club('b', { updateTime: 2 }),
    club('own', { clubOwner: '7' }),
  ]);
  await chatDao.insert([
    message('a', ChatType.Club, 'first'),
    message('a', ChatType.Club, 'last'),
    message('b', ChatType.Private, 'x'),
  ]);
  await clubChatHistoryDao.merge([club('a', { clubName: 'A', updateTime: 9, unReadNum: 5 })]);
  await (await DbManager.getConn()).transaction((sql) =>
    clubChatHistoryDao.count(sql, [
      club('b', { updateTime: 3, unReadNum: -5, unReadTipNum: 2 }),
      club('unknown'),
    ]),
  );
  await clubChatHistoryDao.batchRecallTipMsg('7', new Map([['b', 1]]));

  const { myClubHistoryList, joinClubHistoryList } = await clubChatHistoryDao.queryByOwner('7');
  expect(myClubHistoryList.map(({ clubId }) => clubId)).toEqual(['own']);
  expect(joinClubHistoryList).toMatchObject([
    { clubId: 'b', updateTime: 3, unReadNum: 0, unReadTipNum: 1 },
    { clubId: 'a', clubName: 'A', updateTime: 1, unReadNum: 3 },
  ]);
  expect(joinClubHistoryList.map(({ lastChat }) => textOf(lastChat))).toEqual([undefined, 'last']);
});

test('a party from the service replaces the stored one, except for the fields that only the phone knows', async () => {
  const party: PartyChatInfoDto = {
    owner: '7',
    id: '40',
    name: 'Picnic',
    join_num: 1,
    appoint_time: 0,
    unReadApplyNum: 0,
    flag_top: Flag.yes,
    signin_flag: SigninFlag.NoSign,
    packet_flag: PacketFlag.NoSend,
    status: PartyStatus.Approved,
    isKickout: Flag.yes,
  };
  await partyChatInfoDao.merge([{ owner: '7', id: '39' } as never, party]); // one party lacks required fields
  await partyChatInfoDao.merge([{ ...party, name: undefined, join_num: null } as never]);
  expect(await partyChatInfoDao.queryByOwner('7')).toMatchObject([party]);
  expect((await partyChatInfoDao.updateUnReadApplyNum('7', '40', 2))?.unReadApplyNum).toBe(2);
  const [merged] = await partyChatInfoDao.merge([
    { ...party, id: 40 as never, name: 'Dinner', flag_top: undefined, isKickout: undefined },
  ]);
  expect(merged).toMatchObject({
    id: '40',
    name: 'Dinner',
    flag_top: null,
    isKickout: Flag.yes,
    unReadApplyNum: 2,
  });
  expect(await partyChatInfoDao.querySumUnReadApplyNumByOwner('7')).toBe(2);
  expect(await partyChatInfoDao.updateUnReadApplyNum('7', '41', 1)).toBeUndefined();
  expect((await partyChatInfoDao.clearUnReadApplyNum('7', '40'))?.unReadApplyNum).toBe(0);
});

test('storing the same clubs again takes one query, and writes nothing', async () => {
  const clubs = Array.from({ length: 9 }, (_, at) => ({
    owner: '7',
    clubId: `known ${at}`,
    clubName: 'Chess',
    clubOwner: '8',
    unReadNum: 0,
    updateTime: 1,
  }));
  await clubChatHistoryDao.merge(clubs);
  const database = await DbManager.getConn();
  const { transaction } = database;
  const statements: string[] = [];
  const noted = vi.spyOn(database, 'transaction').mockImplementation((work) =>
    transaction(({ run, all }) =>
      work({
        run(sql, params) {
          statements.push(sql);
          return run(sql, params);
        },
        all(sql, params) {
          statements.push(sql);
          return all(sql, params);
        },
      }),
    ),
  );
  await clubChatHistoryDao.merge(clubs);
  noted.mockRestore();
  expect(statements).toHaveLength(1);
});

test('messages that came before their conversation had a row are counted later, for each conversation', async () => {
  const parties = ['silent', 'listed', 'early', 'later'].map((target) => ({
    owner: '7',
    target,
    type: ChatType.Party as const,
  }));
  await privateChatHistoryDao.merge([conversation('listed', { type: ChatType.Party })]);
  await chatDao.insert([
    message('later', ChatType.Party, '1'),
    message('early', ChatType.Party, '2'),
    message('listed', ChatType.Party, '3'),
    message('silent', ChatType.Private, '4'),
    message('early', ChatType.Party, '5'),
  ]);
  const told: unknown[] = [];
  await privateChatHistoryDao.countUnlisted(parties, async (_, chats) => void told.push(chats.map(textOf)));
  expect(told).toEqual([['2', '5'], ['1']]);
});

test('two accounts on one phone each keep their replies', async () => {
  const reply = (id: string, owner: string) => ({
    id,
    owner,
    sender: '9',
    clubMsgId: '1',
    content: id,
    createTime: 1,
  });
  expect(await spaceChatDao.insert([reply('a', '7'), reply('b', '7')])).toHaveLength(2);
  expect(await spaceChatDao.insert([reply('a', '7'), reply('a', '8')])).toEqual([reply('a', '8')]);
  const threads = await spaceChatDao.queryByClubMsgIdList('7', ['1', '2']);
  expect([...threads].map(([id, replies]) => [id, replies.map((it) => it.id)])).toEqual([
    ['1', ['b', 'a']],
    ['2', []],
  ]);
});

test('a field that isn’t a column is ignored, whatever its name', async () => {
  const entry: ClubMsg = {
    id: '1',
    userid: '7',
    type: 1,
    status: 0,
    content: 'hi',
    clubid: '30',
    msguserid: '8',
    update_time: 1,
    read_status: 0,
    username: 'Ada',
    userhead: '',
    uservip: 0,
  };
  await clubMessageCenterDao.addClubMessage(entry);
  await clubMessageCenterDao.addClubMessage({ ...entry, id: '2', update_time: 2 });
  await clubMessageCenterDao.addClubMessage({
    id: '1',
    status: 1,
    'userid = 9, status': 5,
    constructor: 1,
  } as never);
  expect(await clubMessageCenterDao.getClubMessagePage('7', 1, 10)).toEqual([
    { ...entry, id: '2', update_time: 2 },
    { ...entry, status: 1 },
  ]);
  await clubMessageCenterDao.updateMsgContent('1', 'hi~!~Ada : yes');
  expect(await clubMessageCenterDao.getClubMessagePageOfPage('7', 0, 1)).toMatchObject([{ id: '1' }]);
});

test('the newest record of a member replaces the stored one, and an expired frame is removed from everybody', async () => {
  const user = { id: '8', nickname: 'Ada', avatar: 'http://a', vip: 3 };
  await userDao.merge({ ...user, avatar_frame: AvatarFrame.Christmas2019 });
  await userDao.resetAvatarFrame(AvatarFrame.Christmas2019);
  expect((await userDao.queryById('8'))?.avatar_frame).toBe(AvatarFrame.None);
  await userDao.merge({ ...user, nickname: 'Bea' });
  await userDao.insertUser(user);
  expect(await userDao.queryAll()).toEqual([{ ...user, nickname: 'Bea', avatar_frame: null }]);
  await expect(userDao.merge({ id: '9' } as never)).rejects.toThrow('NOT NULL');
});

test('an event is stored once for each type, and the oldest events are removed', async () => {
  const event = (id: string, type: SocketEventType) => ({ id, type, createTime: 1 });
  const [plain, asMessage] = [SocketEventType.SocketEvent, SocketEventType.SocketEvent2Msg];
  await socketEventDao.insert([event('1@7', plain), event('1@7', asMessage), event('2@7', plain)]);
  expect(await socketEventDao.known(['1@7', '2@7', '3@7'], asMessage)).toEqual(['1@7']);
  expect(await socketEventDao.insert([event('1@7', plain), event('3@7', plain)])).toEqual([
    event('3@7', plain),
  ]);

  const later = Array.from({ length: 10_000 }, (_, i) => event(`later${i}`, plain));
  await socketEventDao.insert(later);
  await socketEventDao.forgetOld();
  expect(await socketEventDao.known(['3@7', 'later0', 'later9999'], plain)).toEqual(['later0', 'later9999']);
});

test('uploads that were interrupted run again after a restart', async () => {
  const task = (taskId: string, sort: number, more: Partial<FileTask> = {}): FileTask => ({
    taskId,
    taskType: FileTaskType.WorldWall,
    sort,
    owner: '7',
    taskStatus: FileTaskStatus.Init,
    directionType: FileDirectionType.Upload,
    fileType: FileType.Image,
    fileInfo: { filePath: `/${taskId}/${sort}` },
    ...more,
  });
  const photo = { taskType: FileTaskType.UserAlbumPhoto };
  expect(
    await fileTaskDao.insert([task('post', 1), task('post', 0), task('a', 0, photo), task('b', 0, photo)]),
  ).toHaveLength(4);
  expect(await fileTaskDao.insert([task('post', 0), task('post', 2)])).toEqual([task('post', 2)]);

  await fileTaskDao.update(task('post', 0, { taskStatus: FileTaskStatus.Doing }));
  expect((await fileTaskDao.queryTodoTask('7')).map(({ sort }) => sort)).toEqual([1, 0, 0, 2]);
  await fileTaskDao.updateStatusDoing2Init('7');
  expect(
    (await fileTaskDao.queryTask('post', FileTaskType.WorldWall, '7')).map(
      ({ fileInfo }) => fileInfo.filePath,
    ),
  ).toEqual(['/post/0', '/post/1', '/post/2']);
  expect((await fileTaskDao.queryUserAlbumPhotoTask('7')).map(({ url }) => url)).toEqual(['/b/0', '/a/0']);
  await expect(fileTaskDao.update(task('nobody', 0))).rejects.toThrow('no fileTask updated');
});

test('only cached copies of files expire after a week', async () => {
  const weekAgo = Date.now() - 7 * 24 * 3600_000;
  const file = (url: string, type: FileCacheType, createTime: number) => ({
    url,
    path: url,
    type,
    createTime,
  });
  await fileCacheDao.merge(file('old', FileCacheType.Cache, weekAgo - 2000));
  await fileCacheDao.merge(file('kept', FileCacheType.Common, 0));
  await fileCacheDao.merge(file('seen again', FileCacheType.Cache, 0));
  await fileCacheDao.merge(file('seen again', FileCacheType.Cache, weekAgo + 2000));
  expect((await fileCacheDao.queryOvertime()).map(({ url }) => url)).toEqual(['old']);
});
