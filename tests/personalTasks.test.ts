import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Service, startService } from '../service/service';
import { FileType } from '../src/core/enums';
import type { Film } from '../src/platform/film/types';
import { type Client, newClient } from './client';

const leo = '10001';
const hannah = '10009';

let service: Service;
let client: Client;
let completeTask: typeof import('../src/screens/tasks/completeTask').completeTask;
let picks: typeof import('../src/platform/mediaPicker/index.node').picks;

beforeEach(async () => {
  service = await startService({ port: 0, quiet: true });
  client = await newClient(service, { pages: { VideoPreview: ({ res }: { res: Film }) => res } });
  ({ completeTask } = await import('../src/screens/tasks/completeTask'));
  ({ picks } = await import('../src/platform/mediaPicker/index.node'));
  await client.signIn(hannah);
  await client.stores.taskPersonalStore.getPersonalTask(leo);
  client.seen.length = 0;
});
afterEach(async () => {
  client.kill();
  await service.stop();
});

const taskOf = (type: FileType) =>
  client.stores.taskPersonalStore.list.find(({ content_type }) => content_type === type)!;

/** A file whose first bytes tell a picture's size. */
function picked(name: string, bytes = 24): string {
  const path = join(client.folder, name);
  const picture = Buffer.alloc(bytes);
  picture.write('\x89PNG', 0, 'latin1');
  writeFileSync(path, picture);
  return path;
}

test('a photo is sent once; the next try hears that one is there', async () => {
  const { taskPersonalStore: store } = client.stores;
  const task = taskOf(FileType.Image);
  const onNews = vi.fn();
  const options = { progress: store.progress, onDone: () => store.countSubmission(task.id), onNews };
  await completeTask(task, options); // turned back
  expect(client.seen).toEqual([]);

  const photo = picked('stairs.png');
  picks.push({ pictures: [photo] });
  await completeTask(task, options);
  expect(client.seen).toEqual([['toast', expect.any(String), 'success']]);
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
  expect(onNews).toHaveBeenCalledWith({ user_submit_flag: 1 }); // a page that still offered it
});

test('a film is looked at before it leaves, and one that gets lost can be sent again', async () => {
  const task = taskOf(FileType.Video);
  const onDone = vi.fn();
  const film = (): Film => [picked('rain.mp4'), picked('rain.png'), 600_000];
  const choose = async () => {
    picks.push({ pictures: [], video: film() });
    await completeTask(task, { onDone, onNews: vi.fn() });
  };
  const texts = client.stores.appStore.translation!;

  service.control.faults({ path: '/storage/*', status: 500, times: 9 });
  await choose();
  expect(client.seen.at(-1)).toEqual(['toast', texts.uploadedFailed, undefined]);
  expect(onDone).not.toHaveBeenCalled();

  service.control.noFaults();
  await choose();
  expect(onDone).toHaveBeenCalledOnce();
});
