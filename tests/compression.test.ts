import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, test, vi } from 'vitest';
import { FileType } from '../src/core/enums';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

freshWorlds();
let client: Client;
/** Paths of the videos that the encoder was called with. */
let encoded: string[];

beforeEach(async () => {
  client = await openClient();
  await client.signIn('10001');
  encoded = [];
  const { videoCompression } = await import('../src/platform/videoCompression/index.node');
  videoCompression.encoder = async (path) => {
    encoded.push(path);
    if (encoded.length === 1) throw new Error('The encoder is busy');
    writeFileSync(`${path}.small`, 'small');
    return `${path}.small`;
  };
});

test('a video is compressed once for several calls, and again after a failure', async () => {
  const { compressStore } = client.stores;
  const { fileCache } = await import('../src/services/file/fileCache');
  const video = `${client.folder}/video.mp4`;
  const ask = () => Promise.allSettled([compressStore.compress(video, 9), compressStore.compress(video, 9)]);

  expect((await ask()).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  const [one, other] = (await ask()) as PromiseFulfilledResult<{ compressPath: string }>[];
  expect(one.value).toBe(other.value);
  const copy = fileCache.wrapPath(one.value.compressPath);
  expect(readFileSync(copy, 'utf8')).toBe('small');
  expect((await compressStore.compress(video)).compressPath).toBe(one.value.compressPath);
  expect(encoded).toHaveLength(2);

  await fileCache.rm(copy);
  expect((await compressStore.compress(video)).compressPath).not.toBe(one.value.compressPath);
});

test('of a picked film, only the small copy stays on the device', async () => {
  const { files } = await import('../src/platform/files/index.node');
  const picked = `${files.cache}/film.mp4`;
  await files.write(picked, 'as the phone has recorded it');
  const compress = () => client.stores.compressStore.compress(picked);
  await expect(compress()).rejects.toThrow();
  expect(existsSync(picked)).toBe(true); // for the next attempt
  await compress();
  await vi.waitFor(() => expect(existsSync(picked)).toBe(false));
});

test('a film that is deleted while it is being compressed leaves no file and is not uploaded', async () => {
  const { stores, chats, folder } = client;
  const { videoCompression } = await import('../src/platform/videoCompression/index.node');
  const [video, poster] = ['film.mp4', 'film.png'].map((name) => join(folder, name));
  for (const path of [video, poster]) writeFileSync(path, 'picked');
  await chats.startChat(stores.privateChatStore, '10002');
  const small = `${video}.small`;
  videoCompression.encoder = async (_path, _duration, watched) => {
    const film = stores.privateChatStore.message!.list.at(-1)!;
    await chats.delete(stores.privateChatStore, film);
    await vi.waitFor(() => expect(watched?.signal?.aborted).toBe(true)); // browsers then stop encoding
    writeFileSync(small, 'small');
    return small;
  };
  const { uploadApi } = await import('../src/api/uploadApi');
  const uploading = vi.spyOn(uploadApi, 'createUcloudUpload');
  const film = { video, poster, duration: 9, needsCompression: true };
  await chats.sendVideo(stores.privateChatStore, film);
  const files = () => readdirSync(join(folder, 'documents'), { recursive: true, encoding: 'utf8' });
  await vi.waitFor(() => expect(existsSync(small)).toBe(false));
  await vi.waitFor(() => expect(files().filter((path) => /\.(mp4|png)$/.test(path))).toEqual([]));
  expect(uploading).not.toHaveBeenCalled();
});

test('an uploaded film is compressed, and not compressed again after a failed upload', async () => {
  const { videoCompression } = await import('../src/platform/videoCompression/index.node');
  const { upload } = await import('../src/services/file/upload');
  const { eventConfig } = await import('../src/core/eventConfig');
  const path = join(client.folder, 'film.mp4');
  writeFileSync(path, 'as the phone has recorded it');
  let copies = 0;
  videoCompression.encoder = async () => {
    writeFileSync(`${path}.${++copies}`, 'small');
    return `${path}.${copies}`;
  };
  const send = () => upload.uploadUcloud({ path, type: FileType.Video, duration: 6000 });
  service.control.faults({ path: '/storage/*', status: 500, times: 1 });
  await expect(send()).rejects.toThrow();
  const { url } = await send();
  expect(await (await fetch(url)).text()).toBe('small');
  expect(eventConfig.uploadEvent?.path).toBe(path); // pages find an upload's progress by the original path
  expect([copies, existsSync(`${path}.1`), existsSync(path)]).toEqual([1, false, true]);

  const { encoder } = videoCompression;
  videoCompression.encoder = async (...film) => {
    await client.nextMember('10002');
    return encoder(...film);
  };
  await expect(send()).rejects.toThrow(); // another member signs in during the compression
  await vi.waitFor(() => expect([copies, existsSync(`${path}.2`)]).toEqual([2, false]));
});
