import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { WorldWallStatusEnum } from '../../models/worldWall';
import { RefreshState } from '../../stores/paging/PagedList';

const leo = '10001';
const grace = '10003';
const { Uploading, Pass } = WorldWallStatusEnum;
const dot =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

freshWorlds();

test('a post is paid once, and its photos arrive in their order, even after a restart', async () => {
  const client = await openClient();
  const { worldWallService } = await import('./worldWallService');
  await client.signIn(leo);
  const photos = ['a', 'b', 'c'].map((name) => join(client.folder, `${name}.png`));
  for (const photo of photos) writeFileSync(photo, Buffer.from(dot, 'base64'));

  service.control.faults({ path: '/api/file', status: 500, times: 50 });
  await worldWallService.startWorldWall({ context: 'Three dots' }, { photos }, 20);
  const { worldWallStore, selfStore } = client.stores;
  const [post] = worldWallStore.result.list;
  expect(post).toMatchObject({ context: 'Three dots', status: Uploading, user: { id: leo } });
  expect(post.files.map(({ sort, width }) => [sort, width])).toEqual([
    [0, 1],
    [1, 1],
    [2, 1],
  ]);
  const paid = selfStore.userDiamond;
  client.kill();
  service.control.noFaults();

  const again = await openClient({ folder: client.folder });
  again.config.fileTask.startDelay = 1;
  await again.signIn(leo);
  const other = await openClient();
  await other.signIn(grace);
  const wall = other.stores.worldWallStore;
  await vi.waitFor(
    async () => {
      await wall.getWorldWallList(RefreshState.FirstLoad);
      expect(wall.result.list[0]).toMatchObject({ id: post.id, status: Pass });
    },
    { timeout: 8000 },
  );
  expect(wall.result.list[0].files.map(({ sort }) => sort)).toEqual([0, 1, 2]);
  expect(again.stores.selfStore.userDiamond).toBe(paid);
});

test('a post is not offered again once it is paid for, even if its photo has gone', async () => {
  const client = await openClient();
  const { worldWallService } = await import('./worldWallService');
  await client.signIn(leo);
  await worldWallService.startWorldWall(
    { context: 'Lost' },
    { photos: [join(client.folder, 'gone.png')] },
    20,
  );
  expect(client.seen).toContainEqual(['toast', 'Your photo or video failed to upload', undefined]);
  expect(client.stores.worldWallStore.result.list).toEqual([]);
});

test('photos arrive even if the page of the post is left, and are deleted from the phone', async () => {
  const client = await openClient();
  const { worldWallService } = await import('./worldWallService');
  const { PageFiles } = await import('../file/PageFiles');
  client.config.fileTask.startDelay = 1;
  await client.signIn(leo);
  const photos = ['a', 'b'].map((name) => join(client.folder, `${name}.png`));
  for (const photo of photos) writeFileSync(photo, Buffer.from(dot, 'base64'));
  const page = new PageFiles();
  const { whileSending } = page; // destructured, as pages do
  page.add(photos);

  const send = () => worldWallService.startWorldWall({ context: 'On my way' }, { photos }, 20);
  await client.leftMeanwhile(
    'POST /world_moment',
    () => whileSending(send),
    () => page.leave(),
  );
  const { worldWallApi } = await import('../../api/worldWallApi');
  const [{ id }] = client.stores.worldWallStore.result.list;
  await vi.waitFor(async () =>
    expect(await worldWallApi.getWorldWallMsgDetail(id)).toMatchObject({ status: Pass, files: [{}, {}] }),
  );
  await vi.waitFor(() => expect(photos.filter((photo) => existsSync(photo))).toEqual([]));
});

test('the notice of a deleted comment appears only once when newer ones are loaded', async () => {
  const other = await openClient();
  await other.signIn(grace);
  const { worldWallApi: hers } = await import('../../api/worldWallApi');
  const client = await openClient();
  await client.signIn(leo);
  const { worldWallApi } = await import('../../api/worldWallApi');
  const [post] = (await worldWallApi.getWorldWallListWithUserId(0, 1, leo)).list;

  const { result } = client.stores.worldWallNotificationStore;
  const first = await hers.commentMessage(post.id, 'Bravo');
  await result.load(RefreshState.PreLoad);
  await hers.deleteComment(first.id);
  await hers.commentMessage(post.id, 'Bravissimo');
  await result.catchUp();
  const words = result.list.map(({ context }) => context).filter((text) => text?.startsWith('Brav'));
  expect(words).toEqual(['Bravissimo', 'Bravo']);
});
