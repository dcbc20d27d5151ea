import { existsSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { reaction } from 'mobx';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Service } from '../service/service';
import { FileCacheType, FileType } from '../src/core/enums';
import { type Client, newClient } from './client';

const { Cache, Common, GifFrame, User } = FileCacheType;
const day = 24 * 3600_000;

/** A file server that records the paths of its requests in `asked`. */
let storage: Server;
let asked: string[];
let base: string;
let client: Client;

async function open(folder?: string) {
  client = await newClient({ url: base } as Service, { folder });
  const { fileCache } = await import('../src/services/file/fileCache');
  const { fileCacheService } = await import('../src/services/file/fileCacheService');
  const { fileCacheDao } = await import('../src/db/fileCacheDao');
  const { eventConfig } = await import('../src/core/eventConfig');
  return { fileCache, fileCacheService, fileCacheDao, eventConfig };
}

beforeEach(async () => {
  asked = [];
  storage = createServer(({ url }, answer) => {
    asked.push(url!);
    if (url === '/gone.png') answer.statusCode = 404;
    const content = url === '/hotel.png' ? '<!DOCTYPE html><h1>Welcome</h1>' : `bytes of ${url}`;
    setTimeout(() => answer.end(content), 20);
  });
  await new Promise<void>((ready) => storage.listen(0, '127.0.0.1', ready));
  base = `http://127.0.0.1:${(storage.address() as AddressInfo).port}`;
});
afterEach(() => {
  client.kill();
  storage.close();
});

test('a file is downloaded once for several calls, and found again after a restart', async () => {
  const url = `${base}/a.png?x=1&width=5|iopcmd=convert&dst=jpg`;
  const { fileCache, fileCacheDao } = await open();
  const [one, other] = await Promise.all([1, 2].map(() => fileCache.cache(url, Cache, FileType.Image)));
  expect(asked).toEqual(['/a.png?x=1&width=5%7Ciopcmd=convert&dst=jpg']);
  expect(one).toBe(other);
  expect(fileCache.get(url)).toBe(one);
  await vi.waitFor(async () => expect(await fileCacheDao.queryByUrl(url)).toBeDefined());
  client.kill();

  const next = await open(client.folder);
  expect(next.fileCache.get(url)).toBeNull(); // the app has not read the path from the database yet
  await vi.waitFor(() => expect(next.fileCache.get(url)).toBe(one));
  expect(await next.fileCache.cache(url, Cache, FileType.Image)).toBe(one);
  expect(asked).toHaveLength(1);
});

test('a deleted copy is downloaded again, and an error page is not cached', async () => {
  const { fileCache } = await open();
  const url = `${base}/b.png`;
  await fileCache.rm((await fileCache.cache(url, Cache, FileType.Image))!);
  expect(existsSync((await fileCache.cache(url, Cache, FileType.Image))!)).toBe(true);

  for (const [name, reason] of [
    ['gone', '404'],
    ['hotel', 'web page'],
  ]) {
    const address = `${base}/${name}.png`;
    await expect(fileCache.cache(address, Cache, FileType.Image)).rejects.toThrow(reason);
    expect(await fileCache.asyncGet(address)).toBeNull();
  }
  expect(await fileCache.cache('', Cache, FileType.Image)).toBeNull();
});

test('a file that is not cached triggers the download event only when the caller passes an id', async () => {
  const { fileCache, fileCacheService } = await open();
  const heard: unknown[] = [];
  reaction(
    () => fileCacheService.cmpDownloadEvent,
    (event) => heard.push(event?.id),
  );
  fileCacheService.set({ url: 'known', path: '/cache/k.png', type: Cache, createTime: 1 }, false);
  fileCacheService.cacheMap.clear(); // the map in memory is empty when the app starts
  fileCache.get('known', 'first');
  fileCache.get('unknown');
  fileCache.get('unknown', 'second');
  await vi.waitFor(() => expect(heard).toEqual(['second']));
});

test("the start deletes downloads that are older than a week, but none of the member's own files", async () => {
  const { fileCache, fileCacheDao } = await open();
  const kept = async (name: string, type: FileCacheType, age: number) => {
    const path = await fileCache.save('eA==', type === User ? Common : type, FileType.Image);
    await fileCacheDao.merge({ url: name, path, type, createTime: Date.now() - age * day });
    return fileCache.wrapPath(path);
  };
  const old = await kept('old', Cache, 8);
  const others = [
    await kept('young', Cache, 6),
    await kept('common', Common, 99),
    await kept('own', User, 99),
  ];
  client.kill();

  const next = await open(client.folder);
  client.stores.appStore.setBeenToAppRouteValue(true);
  await vi.waitFor(async () => expect(await next.fileCache.asyncGet('old')).toBeNull());
  expect(existsSync(old)).toBe(false);
  expect(others.map((path) => existsSync(path))).toEqual([true, true, true]);
});

test('clearing the cache deletes only what can be downloaded again, and reports progress', async () => {
  const { fileCache, eventConfig } = await open();
  const { keyValue } = await import('../src/platform/keyValue');
  await keyValue.set('apiCache:/gifts', '{}');
  await keyValue.set('lang', 'en');
  const kinds = [Cache, Cache, Cache, GifFrame, GifFrame, Common];
  for (const [index, kind] of kinds.entries())
    await fileCache.bindBase64(`f${index}`, 'eA==', kind, FileType.Image);
  writeFileSync(join(client.folder, 'documents/cache/forgotten.png'), 'no record names it');
  expect(await fileCache.getCacheSize()).toBe(5 + 18);

  const events: unknown[] = [];
  reaction(
    () => eventConfig.clearCacheEvent,
    (event) => events.push(event),
  );
  const { id, total } = await fileCache.clearAllCache();
  await vi.waitFor(() => expect(events).toHaveLength(5));
  expect(events).toEqual([1, 2, 3, 4, 5].map((done) => ({ id, done, total })));
  await vi.waitFor(async () => expect(await fileCache.getCacheSize()).toBe(0));
  expect(await fileCache.asyncGet('f0')).toBeNull();
  expect(existsSync((await fileCache.asyncGet('f5'))!)).toBe(true);
  const settings = await keyValue.keys();
  expect([settings.includes('apiCache:/gifts'), settings.includes('lang')]).toEqual([false, true]);
  expect((await fileCache.clearAllCache()).total).toBe(0);
});

test('the cache returns the full paths of files, and writes their sizes in words', async () => {
  const { fileCache } = await open();
  const here = `${client.folder}/documents`;
  const old = 'file:///var/containers/8E1/Documents/cache/a.png';
  for (const [path, address] of [
    ['/cache/a.png', `${here}/cache/a.png`],
    [old, `${here}/cache/a.png`],
    [`${here}/cache/a.png`, `${here}/cache/a.png`],
    ['/storage/emulated/0/DCIM/a.mp4', '/storage/emulated/0/DCIM/a.mp4'],
    ['blob:http://localhost/1', 'blob:http://localhost/1'],
  ])
    expect(fileCache.wrapPath(path)).toBe(address);

  const mega = 1024 ** 2;
  for (const [bytes, text] of [
    [1023, '0K'],
    [1024, '1K'],
    [mega - 1, '1023K'],
    [mega, '1Mb'],
    [1.5 * mega, '1.5Mb'],
    [1024 * mega - 1, '1024Mb'],
    [1024 * mega, '1G'],
  ] as const)
    expect(fileCache.getFormatSize(bytes)).toBe(text);
});
