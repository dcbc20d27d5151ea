import { when } from 'mobx';
import { isTemporary } from '../../api/ApiFailure';
import { config } from '../../core/config';
import { logError } from '../../core/errorLog';
import { monotonicNow } from '../../core/monotonicNow';
import { createStores } from '../../core/registry';
import type { Chat } from '../../models/chat/Chat';
import { ChatContentType } from '../../models/chat/enums';
import { kindsWithFiles } from '../../models/chat/kinds';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { awakeTimeout } from '../../utils/awakeTimeout';
import { fileCache } from '../file/fileCache';
import { updateContent } from './updateContent';
import { currentMessage, uploadMedia } from './uploadMedia';

/** Compresses a video. Resolves with `undefined` when its message was deleted, or its sender has signed out. */
async function compressed(store: ChatStore, chat: Chat): Promise<Chat | undefined> {
  if (chat.contentType !== ChatContentType.Video) return chat;
  const { oriVideoPath, videoPath, duration } = chat.content;
  if (!oriVideoPath || videoPath) return chat;
  try {
    const { compressPath } = await createStores().compressStore.compress(oriVideoPath, duration);
    if (await currentMessage(chat)) return updateContent(store, chat, () => ({ videoPath: compressPath }));
    await fileCache.rm(fileCache.wrapPath(compressPath));
  } catch (failure) {
    if (await currentMessage(chat)) throw failure;
  }
  return undefined;
}

/** Waits for a connection. Rejects if none comes within the time for which text messages wait. */
async function waitUntilConnected(isBack: () => boolean): Promise<void> {
  const limit = new AbortController();
  const stop = awakeTimeout(config.socket.overtime, () => limit.abort());
  await when(isBack, { signal: limit.signal }).finally(stop);
}

/** How often an upload is tried again after the connection broke. Further attempts are up to the member. */
const maxRetries = 3;

/** When the connection breaks during `work`, runs it again with the next one. */
async function retryAfterReconnect<Result>(work: () => Promise<Result>): Promise<Result> {
  const { appStore } = createStores();
  const isConnected = () => appStore.isNetConnect && appStore.isSocketConnect;
  await waitUntilConnected(() => appStore.isNetConnect); // without a network, the first try would fail
  for (let breaks = 0; ; breaks++) {
    const start = monotonicNow();
    try {
      return await work();
    } catch (error) {
      const hasBroken = !isConnected() || appStore.connectedAt > start;
      if (!hasBroken || !isTemporary(error) || breaks === maxRetries) throw error;
      await waitUntilConnected(isConnected);
    }
  }
}

/**
 * Compresses and uploads the files of a message. Resolves with the message to send, or `undefined` when that
 * failed or the message was deleted.
 */
export async function prepareMedia(store: ChatStore, chat: Chat): Promise<Chat | undefined> {
  if (!kindsWithFiles.includes(chat.contentType)) return chat;
  try {
    return await retryAfterReconnect(async () => {
      const message = await currentMessage(chat); // the stored message tells which files are uploaded
      const ready = message && (await compressed(store, message));
      return ready && uploadMedia(store, ready);
    });
  } catch (error) {
    logError(`sendChat${ChatContentType[chat.contentType]}Error:`, error);
    return undefined;
  }
}
