import { when } from 'mobx';
import { isPassing } from '../../api/ApiFailure';
import { config } from '../../core/config';
import { logError } from '../../core/errorLog';
import { monotonicNow } from '../../core/monotonicNow';
import { createStores } from '../../core/registry';
import type { Chat } from '../../models/chat/Chat';
import { ChatContentType } from '../../models/chat/enums';
import { withFiles } from '../../models/chat/kinds';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { awakeTimeout } from '../../utils/awakeTimeout';
import { fileCache } from '../file/fileCache';
import { keepContent } from './keepContent';
import { stillMeant, uploadMedia } from './uploadMedia';

/** A film takes its time: who has deleted it meanwhile wants neither its copy kept nor sent anywhere. */
async function compressed(store: ChatStore, chat: Chat): Promise<Chat | undefined> {
  if (chat.contentType !== ChatContentType.Video) return chat;
  const { oriVideoPath, videoPath, duration } = chat.content;
  if (!oriVideoPath || videoPath) return chat;
  const { compressPath } = await createStores().compressStore.compress(oriVideoPath, duration);
  if (await stillMeant(chat)) return keepContent(store, chat, () => ({ videoPath: compressPath }));
  await fileCache.rm(fileCache.wrapPath(compressPath));
  return undefined;
}

/** Waits for the line as long as words do. */
async function comeback(isBack: () => boolean): Promise<void> {
  const limit = new AbortController();
  const stop = awakeTimeout(config.socket.overtime, () => limit.abort());
  await when(isBack, { signal: limit.signal }).finally(stop);
}

/** How often a line may break under a file before it is the member who sends it again. */
const mostBreaks = 3;

/** A broken line stops files on their way. They go on with the next connection, which words wait for, too. */
async function overBreaks<Result>(work: () => Promise<Result>): Promise<Result> {
  const { appStore } = createStores();
  const isWhole = () => appStore.isNetConnect && appStore.isSocketConnect;
  await comeback(() => appStore.isNetConnect); // a try in vain would ask the member to try again
  for (let breaks = 0; ; breaks++) {
    const start = monotonicNow();
    try {
      return await work();
    } catch (error) {
      const hasBroken = !isWhole() || appStore.connectedAt > start;
      if (!hasBroken || !isPassing(error) || breaks === mostBreaks) throw error;
      await comeback(isWhole);
    }
  }
}

/** Makes a message's files ready for others: nothing when that failed. Texts need nothing. */
export async function prepareMedia(store: ChatStore, chat: Chat): Promise<Chat | undefined> {
  if (!withFiles.includes(chat.contentType)) return chat;
  try {
    return await overBreaks(async () => {
      const message = await stillMeant(chat); // it knows which files have arrived
      const ready = message && (await compressed(store, message));
      return ready && uploadMedia(store, ready);
    });
  } catch (error) {
    logError(`sendChat${ChatContentType[chat.contentType]}Error:`, error);
    return undefined;
  }
}
