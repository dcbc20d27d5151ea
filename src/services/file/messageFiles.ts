import { FileCacheType } from '../../core/enums';
import type { Chat } from '../../models/chat/Chat';
import { fileAddresses, localPaths } from '../../models/chat/files';
import { fileCache } from './fileCache';
import { fileCacheService } from './fileCacheService';

async function forget({ content, sender, owner }: Chat): Promise<void> {
  const named = (names: string[]) =>
    names.map((name) => (content as Record<string, unknown>)[name]).filter((one) => typeof one === 'string');
  if (sender === owner)
    for (const path of named(Object.keys(localPaths))) fileCache.rm(fileCache.wrapPath(path));
  for (const address of named(fileAddresses)) {
    const copy = await fileCacheService.asyncGet(address);
    if (copy?.type === FileCacheType.User) await fileCacheService.unbind(copy);
  }
}

/** What was sent, and every voice, has a copy that nothing else uses: it goes with its message. */
export const forgetFiles = (messages: Chat[]): Promise<unknown> => Promise.allSettled(messages.map(forget));
