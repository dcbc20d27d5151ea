import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { reaction } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { FileDirectionType, FileTaskStatus, FileTaskType, FileType } from '../src/core/enums';
import type { FileTask } from '../src/models/file';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const { WorldWall, UserAlbumPhoto } = FileTaskType;
const { Done, Abandon, Init } = FileTaskStatus;

freshWorlds();
let client: Client;
let queue: typeof import('../src/services/fileTask/fileTaskService').fileTaskService;
/** Ids of the album photos that the service has received, in this order. */
let arrived: string[];

async function open(folder?: string) {
  client = await openClient({ folder });
  Object.assign(client.config.fileTask, { startDelay: 20, rest: 30, longestRest: 60 });
  queue = (await import('../src/services/fileTask/fileTaskService')).fileTaskService;
  const { eventConfig } = await import('../src/core/eventConfig');
  arrived = [];
  reaction(
    () => eventConfig.userAlbumPhotoUIEvent,
    (event) => event?.type === 'uploaded' && arrived.push(event.data.id),
  );
}

beforeEach(async () => {
  await open();
  await client.signIn(leo);
});

function task(taskId: string, taskType: FileTaskType, sort = 0): FileTask {
  const filePath = join(client.folder, `${taskId}-${sort}.png`);
  writeFileSync(filePath, `picture ${taskId}-${sort}`);
  const fixed = {
    owner: leo,
    taskStatus: Init,
    directionType: FileDirectionType.Upload,
    fileType: FileType.Image,
  };
  return { taskId, taskType, sort, ...fixed, fileInfo: { filePath, width: 3, height: 4 } };
}
const statusOf = async (id: string, type = UserAlbumPhoto) =>
  (await queue.getTaskList(id, type)).map(({ taskStatus }) => taskStatus);

test("a post appears with all its files, and its author's phone never downloads them", async () => {
  const { worldWallApi } = await import('../src/api/worldWallApi');
  const { fileCache } = await import('../src/services/file/fileCache');
  const { id } = await worldWallApi.createWorldWall({ user_id: leo, context: 'Two pictures', file_num: 2 });
  const tasks = [task(id, WorldWall, 0), task(id, WorldWall, 1)];
  const added = await queue.addTask(tasks);
  expect(added.map(({ fileInfo }) => fileInfo.filePath)).toEqual(
    Array(2).fill(expect.stringMatching(/^\/common\//)),
  );
  await vi.waitFor(async () => expect(await statusOf(id, WorldWall)).toEqual([Done, Done]));
  expect(existsSync(tasks[0].fileInfo.filePath)).toBe(false);

  const { files } = await worldWallApi.getWorldWallMsgDetail(id);
  const contents = await Promise.all(files.map(async ({ file_url }) => (await fetch(file_url)).text()));
  expect(contents).toEqual([`picture ${id}-0`, `picture ${id}-1`]);
  expect(await fileCache.asyncGet(files[1].file_url)).toBe(fileCache.wrapPath(added[1].fileInfo.filePath));
  expect(await queue.addTask([task(id, WorldWall, 1)])).toEqual([]);
});

test('the progress of a film on the wall begins with its compression, and never goes back', async () => {
  const { eventConfig } = await import('../src/core/eventConfig');
  const { worldWallApi } = await import('../src/api/worldWallApi');
  const { videoCompression } = await import('../src/platform/videoCompression/index.node');
  const small = join(client.folder, 'small.mp4');
  videoCompression.encoder = async (_path, _length, watched) => {
    watched?.onProgress?.(0.5);
    writeFileSync(small, 'small');
    return small;
  };
  const parts: number[] = [];
  reaction(
    () => eventConfig.uploadEvent,
    (event) => event && parts.push(event.sent / event.total),
  );
  const { id } = await worldWallApi.createWorldWall({ user_id: leo, context: 'A film', file_num: 1 });
  const film = task(id, WorldWall);
  await queue.addTask([
    { ...film, fileType: FileType.Video, fileInfo: { ...film.fileInfo, duration: 20_000 } },
  ]);
  await vi.waitFor(async () => expect(await statusOf(id, WorldWall)).toEqual([Done]));
  expect(parts).toEqual([0.25, ...parts.slice(1, -1).sort(), 1]);
});

test('a failed upload moves to the end of the queue, which pauses longer after each failure', async () => {
  service.control.faults({ path: '/users/file', status: 500, times: 3 });
  const rests: number[] = [];
  reaction(
    () => queue.penaltyTime,
    (rest) => rests.push(rest),
  );
  await queue.addTask(['a', 'b', 'c'].map((id) => task(id, UserAlbumPhoto)));
  await vi.waitFor(() => expect(arrived).toEqual(['a', 'b', 'c']));
  await vi.waitFor(() => expect(rests).toEqual([30, 60, 0]));
  // The member sees no error message: the upload queue tries again by itself.
  expect(client.seen).toEqual([['open', 'App']]);

  service.control.faults({ path: '/users/file', status: 500 });
  await queue.addTask(['d', 'e'].map((id) => task(id, UserAlbumPhoto)));
  await vi.waitFor(() => expect(arrived.slice(3)).toEqual(['e', 'd']));
});

test('a file that has failed several times waits for the next connection', async () => {
  client.config.fileTask.tries = 3;
  service.control.faults({ path: '/users/file', status: 500, times: 4 });
  await queue.addTask([task('a', UserAlbumPhoto)]);
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(arrived).toEqual([]);
  service.control.sockets(leo, 'cut');
  await vi.waitFor(() => expect(arrived).toEqual(['a']));
});

test('a file that has failed several times is also sent again after a long pause', async () => {
  Object.assign(client.config.fileTask, { tries: 3, hopeless: 200 });
  service.control.faults({ path: '/users/file', status: 500, times: 5 });
  await queue.addTask([task('a', UserAlbumPhoto)]);
  await vi.waitFor(() => expect(arrived).toEqual(['a']));
});

test('a photo whose upload ends after the sign-out is in the album once after the next sign-in', async () => {
  const { userApi } = await import('../src/api/userApi');
  const photos = async () => (await userApi.getUserPhotoList(0, 100)).list.length;
  const before = await photos();
  const send = () => queue.addTask([task('late', UserAlbumPhoto)]);
  await client.leftMeanwhile('POST /users/file', send, () => client.nextMember(leo));
  await vi.waitFor(async () => expect(await statusOf('late')).toEqual([Done]));
  expect(await photos()).toBe(before + 1);
});

test('a photo is in the album once though the response to its upload was lost', async () => {
  const { userApi } = await import('../src/api/userApi');
  const photos = async () => (await userApi.getUserPhotoList(0, 100)).list.length;
  const before = await photos();
  client.lostAnswer('POST /users/file');
  await queue.addTask([task('lost', UserAlbumPhoto)]);
  await vi.waitFor(async () => expect(await statusOf('lost')).toEqual([Done]));
  expect(await photos()).toBe(before + 1);
});

test('photos for the album arrive in the order in which they were chosen', async () => {
  const { userService } = await import('../src/services/user/userService');
  const photos = ['sea', 'cat', 'me'].map((id) => ({ id, url: `/${id}.png` }));
  mkdirSync(join(client.folder, 'documents'), { recursive: true });
  for (const { id, url } of photos) writeFileSync(join(client.folder, 'documents', url), id);
  const added = await userService.uploadUserPhotos(photos);
  expect(added.map(({ owner, sort }) => [owner, sort])).toEqual([0, 1, 2].map((sort) => [leo, sort]));
  await vi.waitFor(() => expect(arrived).toEqual(['sea', 'cat', 'me']));
});

test('the queue abandons files of deleted posts and missing files, and goes on with the next', async () => {
  const { rm } = (await import('../src/services/file/fileCache')).fileCache;
  service.control.sockets(leo, 'refuse');
  service.control.sockets(leo, 'cut');
  await vi.waitFor(() => expect(client.stores.appStore.isSocketConnect).toBe(false));
  const [gone] = await queue.addTask([task('gone', UserAlbumPhoto)]);
  await rm(join(client.folder, 'documents', gone.fileInfo.filePath));
  await queue.addTask([task('deleted', WorldWall), task('unknown', WorldWall), task('last', UserAlbumPhoto)]);
  expect((await queue.getUserAlbumTaskList()).map(({ id }) => id)).toEqual(['last', 'gone']);

  const { eventConfig } = await import('../src/core/eventConfig');
  const { worldWallService } = await import('../src/services/world/worldWallService');
  const news = vi.fn();
  reaction(() => eventConfig.worldWallUIEvent, news);
  service.control.faults({ path: '/file', method: 'PUT', status: 404 });
  service.control.sockets(leo, 'accept');
  await vi.waitFor(() => expect(arrived).toEqual(['last']));
  expect(await statusOf('gone')).toEqual([Abandon]);
  for (const id of ['deleted', 'unknown']) expect(await statusOf(id, WorldWall)).toEqual([Abandon]);
  expect(news.mock.lastCall?.[0]).toMatchObject({ type: 'fileRefused', msgId: 'deleted' });
  expect(await worldWallService.filesOnTheirWay('deleted')).toMatchObject({ arrived: [], isLost: true });
  expect(await queue.getUserAlbumTaskList()).toEqual([]);
});

test('an upload that was interrupted by the end of the app is repeated after the next start', async () => {
  await client.leftMeanwhile('POST /users/file', async () => {
    await queue.addTask([task('cut', UserAlbumPhoto)]);
    await vi.waitFor(async () => expect(await statusOf('cut')).toEqual([Done]));
  });

  await open(client.folder);
  await client.start();
  await vi.waitFor(() => expect(arrived).toEqual(['cut']));
  await vi.waitFor(async () => expect(await statusOf('cut')).toEqual([Done]));
});

test('the photo of a paid post is uploaded after a restart when the app ended too early', async () => {
  const { worldWallService } = await import('../src/services/world/worldWallService');
  const { fileTaskDao } = await import('../src/db/fileTaskDao');
  const ended = new Promise<void>((resolve) => {
    vi.spyOn(fileTaskDao, 'insert').mockImplementation(() => {
      client.kill();
      resolve();
      return new Promise(() => {});
    });
  });
  const { filePath } = task('cut', WorldWall).fileInfo;
  worldWallService.startWorldWall({ context: 'Look' }, { photos: [filePath] }, 20);
  await ended;

  await open(client.folder);
  client.start();
  const { worldWallApi } = await import('../src/api/worldWallApi');
  await vi.waitFor(async () => {
    const { list } = await worldWallApi.getWorldWallListWithUserId(0, 1, leo);
    expect(list[0]).toMatchObject({ context: 'Look', files: [{}] });
  });
});
