import { sleep } from '../../core/sleep';
import { fileCacheDao } from '../../db/fileCacheDao';
import type { Chat } from '../../models/chat/Chat';
import { fileAddresses, localPaths } from '../../models/chat/files';
import { files } from '../../platform/files';
import { fileCache } from './fileCache';
import { fileCacheService } from './fileCacheService';
import { copiesMade } from './keepPicture';

const named = (names: string[], { content }: Chat): string[] =>
  names.map((name) => (content as Record<string, unknown>)[name]).filter((one) => typeof one === 'string');

/** Earlier versions sent films from where they lay in the phone's album: those are the member's. */
const isOurs = (path: string) =>
  [files.documents, files.cache].some((folder) => path.startsWith(`${folder}/`));

/** Whatever was sent, seen or heard has copies on the phone: they stay until their message goes. */
export async function forgetFiles(messages: Chat[]): Promise<void> {
  const addresses = messages.flatMap((message) => named(fileAddresses, message));
  const forgetCopies = async () =>
    fileCacheService.unbind(await fileCacheDao.queryAllSizes(addresses).catch(() => []));
  await forgetCopies();
  const own = messages.filter(({ sender, owner }) => sender === owner);
  const paths = own.flatMap((message) => named(Object.keys(localPaths), message)).map(fileCache.wrapPath);
  for (const path of paths.filter(isOurs)) {
    await fileCache.rm(path);
    await sleep(0); // there may be thousands, and somebody who wants to go on meanwhile
  }
  await copiesMade(); // of what was on the screen just now
  await forgetCopies();
}
