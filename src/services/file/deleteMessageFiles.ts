import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { fileCacheDao } from '../../db/fileCacheDao';
import type { Chat } from '../../models/chat/Chat';
import { fileAddresses, localPaths } from '../../models/chat/files';
import { picturesCached } from './cachePicture';
import { fileCache } from './fileCache';
import { fileCacheService } from './fileCacheService';
import { isOwnedByApp } from './paths';

const named = (names: string[], { content }: Chat): string[] =>
  names.map((name) => (content as Record<string, unknown>)[name]).filter((one) => typeof one === 'string');

/** Deletes the files of messages that are gone: copies of remote files, and what this phone sent. */
export async function deleteMessageFiles(messages: Chat[]): Promise<void> {
  const addresses = messages.flatMap((message) => named(fileAddresses, message));
  const forgetCopies = async () =>
    fileCacheService.unbind(await fileCacheDao.queryAllSizes(addresses).catch(() => []));
  await forgetCopies();
  const own = messages.filter(({ sender, owner }) => sender === owner);
  const paths = own.flatMap((message) => named(Object.keys(localPaths), message)).map(fileCache.wrapPath);
  for (const path of paths) createStores().compressStore.stop(path);
  for (const path of paths.filter(isOwnedByApp)) {
    await fileCache.rm(path);
    await sleep(0); // there may be thousands of files, and the app must stay responsive
  }
  await picturesCached(); // pictures that were on the screen may still be loading
  await forgetCopies();
}
