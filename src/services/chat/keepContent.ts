import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import type { ChatStore } from '../../stores/chat/ChatStore';

/** Stores and shows what has changed in a message's content. */
export async function keepContent<Message extends Chat>(
  store: ChatStore,
  chat: Message,
  changes: Partial<Message['content']>,
): Promise<Message> {
  const { id, owner } = chat;
  const content = { ...chat.content, ...changes };
  store.update(await chatDao.update(id, owner, { contentStr: JSON.stringify(content) }));
  return { ...chat, content };
}
