import { chatDao } from '../../db/chatDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatType } from '../../models/chat/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { getChatStore } from '../../stores/chat/getChatStore';
import { forgetFiles } from '../file/messageFiles';
import { uncountGift } from './gifts';
import { keepContent } from './keepContent';
import { receiving } from './receiving';
import { givenUpBefore, sending, withdraw } from './sending';

/**
 * The one way into and out of conversations. A message is stored, shown, sent, and then marked with what the
 * service said; a received one is stored before anybody sees it.
 */
export const chatBaseService = {
  ...sending,
  ...receiving,

  /**
   * What had not gone out yet when the app stopped has failed: the member decides whether to send it again. For all else
   * see `sayAgain`.
   */
  init: () =>
    chatDao.updateChatLoading2Fail(
      (conversations, sql) => privateChatHistoryDao.refreshLastChat(conversations, sql),
      givenUpBefore(),
    ),

  startChat: (store: ChatStore, target: string, pageSize = 20) => store.init(target, pageSize),
  endChat: (store: ChatStore, openingId: string) => store.clear(openingId),

  /** The next older page. */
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

  /** Keeps the content of a message, or what `change` makes of it. */
  async updateChat<Message extends Chat>(
    store: ChatStore,
    chat: Message,
    change: (content: Message['content']) => Partial<Message['content']> = () => chat.content,
  ): Promise<void> {
    await keepContent(store, chat, change);
  },

  async delete(store: ChatStore, chat: Chat): Promise<void> {
    withdraw(({ id }) => id === chat.id);
    await chatDao.delete(chat.id, chat.owner, uncountGift);
    store.delete(chat);
    forgetFiles([chat]);
  },

  /** The world channel belongs to everybody on this phone. */
  async removeChat(type: ChatType, target: string): Promise<void> {
    const store = type === ChatType.World ? undefined : getChatStore(type);
    if (!store) throw new Error('not support chatType');
    withdraw((chat) => chat.type === type && chat.target === target);
    await store.remove(target);
  },
};
