import { readFileSync, writeFileSync } from 'node:fs';
import { beforeEach, expect, test } from 'vitest';
import type { Client } from './client';
import { freshWorlds, openClient } from './world';

freshWorlds();
let client: Client;
/** Videos that the phone's encoder was given. */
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

test('a video is compressed once for all who need it; a failure or a lost copy means once more', async () => {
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
