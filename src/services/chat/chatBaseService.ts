import { uncountGift } from '../../db/changeGift';
import { chatDao } from '../../db/chatDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatType } from '../../models/chat/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { deleteMessageFiles } from '../file/deleteMessageFiles';
import { getChatStore } from './getChatStore';
import { receiving } from './receiving';
import { givenUpBefore, sending, stopSending } from './sending';

/**
 * All messages enter and leave conversations here. A sent message is stored, shown, emitted, and then marked
 * with what the service said; a received one is stored before it is shown.
 */
export const chatBaseService = {
  ...sending,
  ...receiving,

  /**
   * Messages that had not been emitted when the app stopped are marked as failed: the member decides whether
   * to send them again. `resendUnanswered` takes care of emitted messages that the service hasn't confirmed.
   */
  init: () =>
    chatDao.updateChatLoading2Fail(
      (conversations, sql) => privateChatHistoryDao.refreshLastChat(conversations, sql),
      givenUpBefore(),
    ),

  startChat: (store: ChatStore, target: string, pageSize = 20) => store.init(target, pageSize),
  endChat: (store: ChatStore, openingId: string) => store.clear(openingId),

  /** Loads the next page of older messages. */
  async fetch(store: ChatStore, limit = 20): Promise<void> {
    const open = store.getInfo();
    if (!open) return;
    store.append(open.id, await store.olderPage(open, limit));
  },

  async getImageAndVideoChatList(store: ChatStore, position: number, limit: number) {
    const open = store.getInfo();
    if (!open) return { list: [], total: 0 };
    return chatDao.queryPageByImageAndVideo(open.owner, open.target, open.type, position, limit);
  },

  async delete(store: ChatStore, chat: Chat): Promise<void> {
    stopSending(({ id }) => id === chat.id);
    await chatDao.delete(chat.id, chat.owner, uncountGift);
    store.delete(chat);
    deleteMessageFiles([chat]);
  },

  /** Removes a whole conversation. The world channel stays: all accounts on this phone share it. */
  async removeChat(type: ChatType, target: string): Promise<void> {
    const store = type === ChatType.World ? undefined : getChatStore(type);
    if (!store) throw new Error('not support chatType');
    stopSending((chat) => chat.type === type && chat.target === target);
    await store.remove(target);
  },
};
