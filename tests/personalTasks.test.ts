import { existsSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { beforeEach, expect, test, vi } from 'vitest';
import { FileType } from '../src/core/enums';
import type { Film } from '../src/platform/film/types';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const hannah = '10009';

freshWorlds();
let client: Client;
let completeTask: typeof import('../src/screens/tasks/completeTask').completeTask;
let picks: typeof import('../src/platform/mediaPicker/index.node').picks;
/** The member's answers to the next dialogs. */
let answers: ('confirm' | 'cancel')[];

beforeEach(async () => {
  answers = [];
  client = await openClient({ answers, pages: { VideoPreview: ({ res }: { res: Film }) => res } });
  ({ completeTask } = await import('../src/screens/tasks/completeTask'));
  ({ picks } = await import('../src/platform/mediaPicker/index.node'));
  await client.signIn(hannah);
  await client.stores.taskPersonalStore.getPersonalTask(leo);
  client.seen.length = 0;
});

const taskOf = (type: FileType) =>
  client.stores.taskPersonalStore.list.find(({ content_type }) => content_type === type)!;

/** Writes a file with the header of a PNG, and returns its path. */
function picked(name: string, bytes = 24): string {
  const path = join(client.folder, name);
  const picture = Buffer.alloc(bytes);
  picture.write('\x89PNG', 0, 'latin1');
  writeFileSync(path, picture);
  return path;
}

test('a photo for a task is submitted once, and the next try says that one exists', async () => {
  const { taskPersonalStore: store, taskhallStore: hall } = client.stores;
  await hall.tasks.load();
  const task = taskOf(FileType.Image);
  const onNews = vi.fn();
  const options = { onDone: () => store.countSubmission(task.id), onNews };
  await completeTask(task, options); // the member closes the picker without a choice
  expect(client.seen).toEqual([]);

  const photo = picked('stairs.png');
  picks.push({ pictures: [photo] });
  // The page reloads its tasks when the picker closes. The response, which doesn't contain the photo yet,
  // arrives after the photo was submitted.
  service.control.faults({ path: `/users/${leo}/personal_task`, hold: () => completeTask(task, options) });
  await store.getPersonalTask(leo);
  expect(taskOf(FileType.Image).user_submit_flag).toBe(1);
  expect(client.seen).toEqual([['toast', expect.any(String), 'success']]);
  expect(hall.progress?.today_submit).toBe(1);
  expect(hall.tasks.list.find(({ id }) => id === task.id)?.user_submit_flag).toBe(1);
  const counted = { list: store.list, progress: store.progress };
  await store.getPersonalTask(leo);
  expect(counted).toEqual({ list: store.list, progress: store.progress });
  expect(taskOf(FileType.Image).user_submit_flag).toBe(1);
  await vi.waitFor(() => expect(existsSync(photo)).toBe(false));

  await completeTask(task, options);
  expect(client.seen.at(-1)).toEqual([
    'ask',
    undefined,
    client.stores.appStore.translation!.personalTaskSubmitted,
  ]);
  // The page offered the task although a photo was submitted already: `onNews` must tell it so.
  expect(onNews).toHaveBeenCalledWith({ user_submit_flag: 1 });
});

test('a film for a task is previewed first, and a failed upload is repeated if the member wants', async () => {
  const task = taskOf(FileType.Video);
  const onDone = vi.fn();
  const film: Film = [join(client.folder, 'rain.mp4'), join(client.folder, 'rain.png'), 60_000];
  const choose = async (...decisions: typeof answers) => {
    for (const path of film.slice(0, 2)) picked(basename(String(path)));
    picks.push({ pictures: [], video: [...film] });
    answers.push(...decisions);
    await completeTask(task, { onDone, onNews: vi.fn() });
    await vi.waitFor(() => expect(film.slice(0, 2).filter((path) => existsSync(String(path)))).toEqual([]));
  };
  const texts = client.stores.appStore.translation!;

  service.control.faults({ path: '/storage/*', status: 500, times: 9 });
  await choose('confirm', 'cancel');
  const asked = client.seen.filter(([what, title]) => what === 'ask' && title === texts.uploadedFailed);
  expect(asked).toHaveLength(2);
  expect(onDone).not.toHaveBeenCalled();

  service.control.noFaults();
  const { uploadApi } = await import('../src/api/uploadApi');
  const sent = vi.spyOn(uploadApi, 'uploadUcloudFile');
  service.control.faults({ path: '/personal_task/submit', status: 500, times: 2 });
  await choose('confirm', 'confirm');
  expect(onDone).toHaveBeenCalledOnce();
  // Film and poster are uploaded once, though the submission was sent three times.
  expect(sent).toHaveBeenCalledTimes(2);
});

test('whoever doesn’t want to wait until a film is compressed can leave, and nothing is sent', async () => {
  const { videoCompression } = await import('../src/platform/videoCompression/index.node');
  videoCompression.encoder = (_path, _length, watched) =>
    new Promise((_, reject) => {
      const { signal, onProgress } = watched!;
      signal!.addEventListener('abort', () => reject(signal!.reason));
      onProgress!(0.4);
    });
  const film: Film = [picked('film.mp4'), picked('film.png'), 20_000];
  picks.push({ pictures: [], video: film });
  const onDone = vi.fn();
  const completed = completeTask(taskOf(FileType.Video), { onDone, onNews: vi.fn() });
  const { renderStore } = client.stores;
  await vi.waitFor(() => expect(renderStore.loading.progress?.part).toBe(0.4));
  renderStore.loading.progress!.leave();
  await completed;
  expect(client.seen.map(([what]) => what)).toEqual(['open']); // the preview, and no question or message
  expect([onDone.mock.calls, renderStore.loading.isShow]).toEqual([[], false]);
  await vi.waitFor(() => expect(existsSync(film[0])).toBe(false));
});
