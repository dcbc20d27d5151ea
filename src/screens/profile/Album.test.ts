import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { RefreshState } from '../../stores/paging/PagedList';
import type { Album } from './Album';

const leo = '10001';

freshWorlds();
let client: Client;
let open: (userId: string, isOwn: boolean) => Promise<Album>;

beforeEach(async () => {
  client = await openClient();
  Object.assign(client.config.fileTask, { startDelay: 20, rest: 30, longestRest: 60 });
  await client.signIn(leo);
  const { Album } = await import('./Album');
  open = async (userId, isOwn) => {
    const album = new Album(userId, isOwn);
    album.follow();
    await album.load(RefreshState.FirstLoad);
    return album;
  };
});

const pick = (name: string): string => {
  const picked = join(client.folder, 'cache');
  mkdirSync(picked, { recursive: true });
  const path = join(picked, `${name}.png`);
  writeFileSync(path, name);
  return path;
};

test('new photos come first in the album, the last picked one at the top, and keep their places after the upload', async () => {
  const own = await open(leo, true);
  const others = await open('10003', false);
  const before = { own: own.list, others: others.list };

  await own.add(['A', 'B', 'C'].map(pick));
  const chosen = own.list.slice(0, 3);
  expect(chosen.map(({ id }) => id.split('_')[1])).toEqual(['2', '1', '0']);
  expect(own.list.slice(3)).toEqual(before.own);

  await vi.waitFor(() => expect(own.waiting).toEqual([]));
  expect(own.list.map(({ id }) => id)).toEqual([...chosen, ...before.own].map(({ id }) => id));
  expect(others.list).toEqual(before.others);

  const again = await open(leo, true);
  expect(again.list.map(({ url }) => url)).toEqual(own.list.map(({ url }) => url));
});

test('a photo that the service refuses is removed from the album, and the member is told', async () => {
  const own = await open(leo, true);
  const before = own.list;
  service.control.faults({ path: '/users/file', status: 404 });
  await own.add([pick('A')]);
  expect(own.list).toHaveLength(before.length + 1);
  await vi.waitFor(() => expect(own.list).toEqual(before));
  expect(client.seen).toContainEqual([
    'toast',
    client.stores.appStore.translation!.uploadedFailed,
    undefined,
  ]);
});
