import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { beforeEach, expect, test, vi } from 'vitest';
import { FileCacheType, FileType } from '../src/core/enums';
import {
  type Chat,
  type ChatContentType,
  type ChatOf,
  ChatStatus,
  ChatType,
  type ImageContent,
  type VideoContent,
} from '../src/models/chat';
import { ClubEvent, ClubTaskStatus } from '../src/models/club';
import type { Client } from './client';
import { meanwhile } from './meanwhile';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const yueran = '10002';

freshWorlds();
let a: Client;
let b: Client;
beforeEach(async () => {
  a = await openClient();
  b = await openClient();
  await Promise.all([a.signIn(leo), b.signIn(yueran)]);
  await a.chats.startChat(a.stores.privateChatStore, yueran);
  await b.chats.startChat(b.stores.privateChatStore, leo);
});

/** Writes a file as if the member had picked it, and returns its path. */
function picked(name: string, bytes: Buffer | string): string {
  const path = join(a.folder, name);
  writeFileSync(path, bytes);
  return path;
}

function png(width: number, height: number): Buffer {
  const bytes = Buffer.alloc(33);
  bytes.write('\x89PNG\r\n\x1a\n\0\0\0\rIHDR', 'latin1');
  bytes.writeUInt32BE(width, 16);
  bytes.writeUInt32BE(height, 20);
  return bytes;
}

const last = (client: Client) => client.stores.privateChatStore.message?.list.at(-1);
const arrived = <Content>() =>
  vi.waitFor(() => {
    const [own, received] = [last(a), last(b)];
    expect(own?.status).toBe(ChatStatus.Success);
    expect(received?.id).toBe(own?.id);
    return { own: own!.content as Content, received: received!.content as Content };
  });
const bytesAt = async (url: string | undefined) => Buffer.from(await (await fetch(url!)).arrayBuffer());

test('a picture arrives with its size and can be loaded; the sender keeps a copy', async () => {
  const picture = png(300, 200);
  await a.chats.sendImage(a.stores.privateChatStore, picked('picked.png', picture));
  const { own, received } = await arrived<ImageContent>();
  expect(received).toMatchObject({ width: 300, height: 200, fileType: FileType.Image });
  expect(received.originPath).toBeUndefined();
  expect(await bytesAt(received.originUrl)).toEqual(picture);
  expect(await bytesAt(received.thumbnailUrl)).toEqual(picture);
  expect(own.originPath).toMatch(/^\/10001\/image\/.+\.png$/);
});

test('stickers stand in the order in which they were picked, whichever upload ends first', async () => {
  const { picks } = await import('../src/platform/mediaPicker/index.node');
  const { addStickers } = await import('../src/screens/chat/addStickers');
  const { selfEmoIconStore } = b.stores;
  await selfEmoIconStore.getSelfEmoIconList();
  const before = selfEmoIconStore.list.length;
  const pictures = [1, 2, 3].map((width) => png(width, 1));
  picks.push({ pictures: pictures.map((picture, at) => picked(`${at}.png`, picture)) });
  service.control.faults({ path: '/file', delay: 300 });
  await addStickers(() => {});
  await selfEmoIconStore.getSelfEmoIconList(true);
  const added = selfEmoIconStore.list.slice(before).map(({ file_url }) => bytesAt(file_url));
  expect(await Promise.all(added)).toEqual(pictures);
});

test('deleting a message deletes its own files, and no others', async () => {
  const { privateChatStore } = a.stores;
  const send = (name: string, target = yueran) =>
    a.chats.sendImage(
      privateChatStore,
      picked(name, png(30, 20)),
      undefined,
      FileType.Image,
      undefined,
      target,
    );
  const kept = () => readdirSync(join(a.folder, 'documents', leo), { recursive: true, encoding: 'utf8' });
  const files = () => kept().filter((path) => path.endsWith('.png'));
  await send('for-another.png', '10003');
  const [other] = files();
  for (const name of ['first.png', 'second.png', 'too-much.png']) await send(name);
  await arrived();
  await a.chats.recall(privateChatStore, last(a)!);
  await vi.waitFor(() => expect(files()).toHaveLength(3));
  await a.chats.delete(privateChatStore, last(a)!);
  const deleted = last(a) as ChatOf<ChatContentType.Image>;
  await a.chats.delete(privateChatStore, deleted);
  await vi.waitFor(() => expect(files()).toHaveLength(2));
  expect(files().some((path) => deleted.content.originPath!.endsWith(path))).toBe(false);
  await a.chats.removeChat(ChatType.Private, yueran);
  await vi.waitFor(() => expect(files()).toEqual([other]));
});

test('a picture that is recalled while it is being copied leaves no copy', async () => {
  await a.chats.sendImage(a.stores.privateChatStore, picked('too-much.png', png(30, 20)));
  const { received } = await arrived<ImageContent>();
  const { picturesCached, cachePicture } = await import('../src/services/file/cachePicture');
  const takenBack = async () => {
    await a.chats.recall(a.stores.privateChatStore, last(a)!);
    await vi.waitFor(() => expect(last(b)?.status).toBe(ChatStatus.recallSuccess));
  };
  service.control.faults({ path: '/files/*', hold: takenBack });
  const copies = () => readdirSync(join(b.folder, 'documents', 'common'));
  await cachePicture(received.originUrl!, FileCacheType.Common);
  expect(last(b)?.content).toEqual({});
  await picturesCached();
  await vi.waitFor(() => expect(copies()).toEqual([]));
});

test("deleting a message of an earlier version keeps its film in the phone's album", async () => {
  const { files } = await import('../src/platform/files');
  const { deleteMessageFiles } = await import('../src/services/file/deleteMessageFiles');
  const remove = vi.spyOn(files, 'remove');
  const content = {
    videoPath: `/${leo}/video/small.mp4`,
    oriVideoPath: '/storage/emulated/0/DCIM/wedding.mp4',
  };
  await deleteMessageFiles([{ content, sender: leo, owner: leo } as Chat]);
  expect(remove.mock.calls).toEqual([[`${files.documents}${content.videoPath}`]]);
});

test('deleting a conversation with a thousand films does not keep other chats from opening', async () => {
  const { fileCacheDao } = await import('../src/db/fileCacheDao');
  const { deleteMessageFiles } = await import('../src/services/file/deleteMessageFiles');
  const { config } = await import('../src/core/config');
  const films = Array.from({ length: 1000 }, (_, i) => `${service.url}/storage/${i}.mp4?v=1`);
  const copy = { type: FileCacheType.Common, createTime: 0 };
  await Promise.all(
    films.map((url, i) => fileCacheDao.merge({ ...copy, url, path: `/${leo}/video/${i}.mp4` })),
  );
  for (const url of [films[0] + config.imgSize.thumbnail, `${service.url}/storage/of-another-chat.mp4?v=1`])
    await fileCacheDao.merge({ ...copy, url, path: '/common/1.jpg' });
  const steps = vi.spyOn(await fileCacheDao.database(), 'transaction');
  await deleteMessageFiles(
    films.map((videoUrl) => ({ content: { videoUrl }, sender: yueran, owner: leo }) as Chat),
  );
  expect(steps.mock.calls.length).toBeLessThan(100);
  const left = await fileCacheDao.queryByType(FileCacheType.Common);
  expect(left.map(({ url }) => url)).toEqual([`${service.url}/storage/of-another-chat.mp4?v=1`]);
});

test("a deleted text leaves the phone's database file, and a recalled one that of both phones", async () => {
  const words = 'Burn after reading';
  const holders = () =>
    [a, b].filter(({ folder }) => {
      const path = join(folder, 'corvida_data.db');
      new Sqlite(path).pragma('wal_checkpoint(truncate)');
      return readFileSync(path).includes(words);
    });
  a.chats.sendText(a.stores.privateChatStore, { text: words });
  await arrived();
  expect(holders()).toEqual([a, b]);
  await a.chats.recall(a.stores.privateChatStore, last(a)!);
  await vi.waitFor(() => expect(holders()).toEqual([]));

  a.chats.sendText(a.stores.privateChatStore, { text: words });
  await arrived();
  await a.chats.removeChat(ChatType.Private, yueran);
  expect(holders()).toEqual([b]);
});

test('a picture that was sent offline goes out when the connection is back', async () => {
  service.control.sockets(leo, 'refuse');
  service.control.sockets(leo, 'cut');
  await vi.waitFor(() => expect(a.stores.appStore.isSocketConnect).toBe(false));
  a.stores.appStore.isNetConnect = false;
  await a.chats.sendImage(a.stores.privateChatStore, picked('picked.png', png(30, 20)));
  a.stores.appStore.isNetConnect = true;
  // The first request of the upload is lost: the app must repeat it.
  service.control.faults({ path: '/file', lose: 'request', times: 1 });
  service.control.sockets(leo, 'accept');
  await vi.waitFor(() => expect(last(b)?.content).toMatchObject({ width: 30 }));
  await arrived();
});

test('a picture whose upload breaks off after a long time is uploaded again', async () => {
  a.config.socket.overtime = 1000;
  service.control.faults({ path: '/storage/*', delay: 1500, lose: 'answer' });
  await a.chats.sendImage(a.stores.privateChatStore, picked('picked.png', png(30, 20)));
  await new Promise((resolve) => setTimeout(resolve, 1200));
  a.config.socket.overtime = 10_000;
  service.control.sockets(leo, 'cut');
  await arrived();
});

test('pictures arrive in the order in which they were sent, in the chat where they were sent', async () => {
  const { privateChatStore } = a.stores;
  const send = (width: number, size: number) => {
    const file = picked(`${width}.png`, Buffer.concat([png(width, 10), Buffer.alloc(size)]));
    return a.chats.sendImage(privateChatStore, file, undefined, FileType.Image, undefined, yueran);
  };
  const sending = [send(11, 3_000_000), send(12, 0), send(13, 0)];
  await a.chats.startChat(privateChatStore, '10003');
  await Promise.all(sending);
  await vi.waitFor(() => {
    const shown = b.stores.privateChatStore.message!.list as ChatOf<ChatContentType.Image>[];
    expect(shown.map(({ content }) => content.width)).toEqual([11, 12, 13]);
  });
});

test('a picture whose size can not be read is sent with a default size', async () => {
  await a.chats.sendImage(a.stores.privateChatStore, picked('odd.png', 'no picture'));
  expect((await arrived<ImageContent>()).received).toMatchObject({ width: 174, height: 240 });
});

test.each([true, false])(
  'a video arrives with its poster; compressed before: %s',
  async (needsCompression) => {
    const { privateChatStore } = a.stores;
    const poster = picked('poster.png', png(90, 160));
    const video = picked('video.mp4', 'film');
    await a.chats.sendVideo(privateChatStore, { video, poster, duration: 4000, needsCompression });
    const { received } = await arrived<VideoContent>();
    expect(received).toMatchObject({ width: 90, height: 160, duration: 4000 });
    expect(String(await bytesAt(received.videoUrl))).toBe('film');
    expect(await bytesAt(received.posterUrl)).toEqual(png(90, 160));
  },
);

test('a picture that is still being read at the sign-out is not sent by the next member', async () => {
  const sticker = `${service.url}/storage/sticker.png`;
  const send = () => b.chats.sendImage(b.stores.privateChatStore, sticker);
  const { outcome } = await meanwhile(service, 'GET /storage/*', send, () => b.nextMember('10003'));
  await outcome;
  expect((await b.chatDao.queryPage('10003', leo, ChatType.Private, 0, 9)).list).toEqual([]);
});

test('a message whose upload failed is marked so, and arrives when it is sent again', async () => {
  service.control.faults({ path: '/storage/*', status: 500 });
  await a.chats.sendAudio(a.stores.privateChatStore, picked('voice.aac', 'hello'), 3);
  await vi.waitFor(() => expect(last(a)?.status).toBe(ChatStatus.Fail));
  expect(last(b)?.id).not.toBe(last(a)?.id);

  await a.chats.resend(a.stores.privateChatStore, last(a)!);
  const { received } = await arrived<{ url: string; duration: number }>();
  expect(received.duration).toBe(3);
  expect(String(await bytesAt(received.url))).toBe('hello');
});

test("a club's owner can refuse a picture for the task before its sender has the response", async () => {
  const club = a.stores.selfStore.createClubList[0].id;
  const rooms = [a.stores.clubChatStore, b.stores.clubChatStore];
  await Promise.all([a.chats.startChat(rooms[0], club), b.chats.startChat(rooms[1], club)]);
  const newest = () => rooms.map((room) => room.message!.list.at(-1)!);
  // Each client has its own modules. This import loads a module of `b`, the client opened last.
  const { clubTaskApi } = await import('../src/api/clubTaskApi');
  const { task } = await clubTaskApi.getClubTask(club);
  const answer = { task, status: ClubTaskStatus.NoComment };
  const submit = () => b.chats.sendImage(rooms[1], picked('task.png', png(10, 10)), answer);

  service.control.faults({ path: '/club_task/nofile', status: 403, body: { error_message: 'Task Is Over' } });
  await submit();
  await vi.waitFor(() => expect(newest()[1].status).toBe(ChatStatus.Fail));

  // The response to the picture's submission is lost, so the app submits the picture again; the chat must
  // show only one. The club's owner judges the picture meanwhile.
  service.control.faults({ path: '/club_task/nofile', lose: 'answer' });
  const verdict = { clubTaskSubmit: { status: ClubTaskStatus.Bad, refuseUserId: leo } };
  let id = '';
  const shown = () => rooms.map((room) => room.message!.list.find((chat) => chat.id === id)!);
  await meanwhile(service, 'POST /club_task/nofile', submit, async () => {
    await vi.waitFor(() => expect(newest()[0].id).toBe(newest()[1].id));
    id = newest()[0].id;
    await a.actions.rejectClubTask(shown()[0] as ChatOf<ChatContentType.Image>);
    await vi.waitFor(() => expect(shown()[1].content).toMatchObject(verdict));
  });
  const heard = { clubTaskSubmit: { submit_id: expect.anything() } };
  await vi.waitFor(() => expect(shown()[1]).toMatchObject({ status: ChatStatus.Success, content: heard }));
  expect(shown()).toMatchObject([{ content: verdict }, { content: verdict }]);
});

test.each([
  [
    "a club's task",
    '/club_task/nofile',
    { clubTaskSubmit: { task: { id: '1', content: '', content_type: 2 } } },
  ],
  [
    'truth or dare',
    '/club_adventure_game/video_submit',
    {
      clubAdventureGameSubmit: { adventure_game: { id: 1, content: '', content_type: 2, adventure_type: 1 } },
    },
  ],
])('an answer to %s that comes too late fails, and the room says why', async (_, path, answer) => {
  const { clubChatStore, selfStore } = b.stores;
  const club = selfStore.joinClubList[0].id;
  // Each client has its own modules. This import loads a module of `b`, the client opened last.
  const { eventConfig } = await import('../src/core/eventConfig');
  await b.chats.startChat(clubChatStore, club);
  service.control.faults({ path, status: 403, body: { error_message: 'Task Is Over' } });
  const film = {
    video: picked('late.mp4', 'film'),
    poster: picked('late.png', png(90, 160)),
    duration: 4000,
  };
  await b.chats.sendVideo(clubChatStore, { ...film, needsCompression: false, ...answer });
  await vi.waitFor(() => expect(clubChatStore.message!.list.at(-1)!.status).toBe(ChatStatus.Fail));
  expect(eventConfig.clubEvent).toMatchObject({ id: club, type: ClubEvent.TaskOver });
});

test.each<[string, (answer: Chat) => Promise<unknown>]>([
  ['deleted it', (answer) => b.chats.delete(b.stores.clubChatStore, answer)],
  ['signed out', () => b.nextMember('10003')],
])("a picture for a club's task is not submitted when its sender has %s meanwhile", async (_, leave) => {
  const club = b.stores.selfStore.joinClubList[0].id;
  const room = b.stores.clubChatStore;
  await b.chats.startChat(room, club);
  const { clubTaskApi } = await import('../src/api/clubTaskApi');
  const handIn = vi.spyOn(clubTaskApi, 'notifyClubTaskUpload');
  const answer = { task: { id: '1', content: '', content_type: 1 }, status: ClubTaskStatus.NoComment };
  const submit = () => b.chats.sendImage(room, picked('task.png', png(10, 10)), answer);
  const { chatDao } = b;
  const failed = vi.spyOn(chatDao, 'fail');
  await meanwhile(service, 'POST /storage/*', submit, async () => leave(room.message!.list.at(-1)!));
  await vi.waitFor(() => expect(failed).toHaveBeenCalled());
  expect(handIn).not.toHaveBeenCalled();
});
