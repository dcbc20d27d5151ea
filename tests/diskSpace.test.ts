import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test, vi } from 'vitest';
import { FileCacheType, FileType } from '../src/core/enums';
import { ClubSearchType } from '../src/stores/club/ClubListStore';
import { RefreshState } from '../src/stores/paging/PagedList';
import { freshWorlds, openClient } from './world';

const [leo, friend] = ['10001', '10002'];
const fullToast = ['toast', 'This device is full. Free up some space and try again.', undefined];

freshWorlds();

test('a full phone deletes cached pictures and responses, and says so when that is not enough', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { DbManager } = await import('../src/db/DbManager');
  const { fileCache } = await import('../src/services/file/fileCache');
  const { persisted } = await import('../src/core/persisted');
  const database = await DbManager.getConn();
  const limit = (pages: number) => database.transaction((sql) => sql.all(`pragma max_page_count = ${pages}`));

  const loaded = join(client.folder, 'loaded.png');
  writeFileSync(loaded, 'a picture');
  const picture = await fileCache.bind('https://x/1.png', loaded, FileCacheType.Cache, FileType.Image);
  const answer = persisted.cachedResponse('apiCache/clubs');
  await answer.set({ list: [] });

  const { privateChatStore } = client.stores;
  await client.chats.startChat(privateChatStore, friend);
  const words = async () =>
    (await client.chatDao.queryPage(leo, friend, 1, 0, 99)).list.map(({ content }) =>
      JSON.stringify(content),
    );
  const before = await words();
  await limit(1); // SQLite keeps the pages that the file has, but adds no more
  const text = 'x'.repeat(9000);
  for (let sent = 0; sent < 9; sent++) client.chats.sendText(privateChatStore, { text });
  await vi.waitFor(() => expect(client.seen).toContainEqual(fullToast));
  expect(existsSync(picture)).toBe(false);
  expect(await answer.get()).toBeUndefined();

  await limit(1_000_000);
  client.chats.sendText(privateChatStore, { text: 'There is room again' });
  await vi.waitFor(async () => expect((await words()).join()).toContain('There is room again'));
  expect((await words()).length).toBeGreaterThan(before.length);
});

test('lists are shown and prices are confirmed on a phone that can store no settings', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { keyValue } = await import('../src/platform/keyValue');
  vi.spyOn(keyValue, 'set').mockRejectedValue(new Error('ENOSPC: no space left on device'));
  const { clubListStore, offlinePartyTablistStore, selfStore } = client.stores;
  await clubListStore.getClubList(RefreshState.FirstLoad, ClubSearchType.Newest);
  await offlinePartyTablistStore.getPartyList('tab1', RefreshState.FirstLoad);
  expect(clubListStore.result[ClubSearchType.Newest].list).not.toEqual([]);
  expect(offlinePartyTablistStore.results.tab1.list).not.toEqual([]);
  expect(await selfStore.getRemindSwitcher('world_wall_like')).toBe(0);
});

test('a member gets her clubs and friends on a phone that can neither store nor delete settings', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { keyValue } = await import('../src/platform/keyValue');
  const { OwnLists } = await import('../src/stores/shell/OwnLists');
  for (const way of ['set', 'remove'] as const)
    vi.spyOn(keyValue, way).mockRejectedValue(new Error('ENOSPC: no space left on device'));
  const atNextStart = new OwnLists();
  await atNextStart._fetchJoinClubList(true);
  expect(atNextStart.allClubList).not.toEqual([]);
  expect((await atNextStart.fetchFriendList()).list).not.toEqual([]);
  expect(await client.stores.partyChatStore.initPartyChatInfo()).not.toEqual([]);
});

test('the next member gets her own lists on a phone that can neither store nor delete settings', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { keyValue } = await import('../src/platform/keyValue');
  for (const way of ['set', 'remove'] as const)
    vi.spyOn(keyValue, way).mockRejectedValue(new Error('ENOSPC: no space left on device'));
  await client.nextMember(friend);
  expect(client.seen.at(-1)).toEqual(['open', 'App']);

  for (const { stores } of [client, await openClient({ folder: client.folder })]) {
    if (!stores.selfStore.token) await stores.selfStore.checkLogin();
    const { list } = await stores.selfStore.fetchFriendList(true);
    const friends = list.flatMap(({ items }) => items.map(({ user_id }) => user_id));
    expect(friends).toContain(leo);
    expect(friends).not.toContain(friend);
  }
});

test("the member is told of a full phone only when an own file can't be stored, not a download", async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { files } = await import('../src/platform/files');
  const { fileCache } = await import('../src/services/file/fileCache');
  const picture = join(client.folder, 'picture.png');
  writeFileSync(picture, 'a picture');
  vi.spyOn(files, 'copy').mockRejectedValue(new Error('ENOSPC: no space left on device'));
  const { Common } = FileCacheType;
  await expect(fileCache.bind('https://x/1.png', picture, Common, FileType.Image)).rejects.toThrow('ENOSPC');
  expect(client.seen).not.toContainEqual(fullToast);
  await expect(fileCache.cp(picture, Common, FileType.Image)).rejects.toThrow('ENOSPC');
  expect(client.seen).toContainEqual(fullToast);
});

test('the cache is cleared only once when the phone stays full', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { fileCacheDao } = await import('../src/db/fileCacheDao');
  const { fileCache } = await import('../src/services/file/fileCache');
  const { files } = await import('../src/platform/files');
  const copy = { type: FileCacheType.Cache, createTime: Date.now() };
  for (const url of ['1', '2', '3']) await fileCacheDao.merge({ ...copy, url, path: `/cache/${url}` });
  await (await fileCacheDao.database()).transaction((sql) =>
    sql.run(`create trigger full before delete on FileCache
      begin select raise(abort, 'database or disk is full'); end`),
  );
  vi.spyOn(files, 'remove').mockImplementation(() => sleep(1));
  const clearings = vi.spyOn(fileCache, 'clearAllCache');
  await expect(fileCacheDao.delete(['1'])).rejects.toThrow('full');
  await sleep(500);
  expect(clearings).toHaveBeenCalledTimes(1);
});
