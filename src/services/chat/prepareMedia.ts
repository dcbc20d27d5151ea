import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import type { Chat } from '../../models/chat/Chat';
import { ChatContentType } from '../../models/chat/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { keepContent } from './keepContent';
import { uploadMedia } from './uploadMedia';

async function compressed(store: ChatStore, chat: Chat): Promise<Chat> {
  if (chat.contentType !== ChatContentType.Video) return chat;
  const { oriVideoPath, videoPath, duration } = chat.content;
  if (!oriVideoPath || videoPath) return chat;
  const { compressPath } = await createStores().compressStore.compress(oriVideoPath, duration);
  return keepContent(store, chat, { videoPath: compressPath });
}

/** Makes a message's files ready for others: nothing when that failed. Texts need nothing. */
export async function prepareMedia(store: ChatStore, chat: Chat): Promise<Chat | undefined> {
  try {
    return await uploadMedia(store, await compressed(store, chat));
  } catch (error) {
    logError(`sendChat${ChatContentType[chat.contentType]}Error:`, error);
    return undefined;
  }
}
