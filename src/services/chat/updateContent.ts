import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import type { ChatStore } from '../../stores/chat/ChatStore';

/**
 * Stores and shows changes in a message's content. `change` gets the content as it is stored now: what else
 * changed while files were loading, or while the member looked at the screen, stays.
 */
export async function updateContent<Message extends Chat>(
  store: ChatStore,
  chat: Message,
  change: (content: Message['content']) => Partial<Message['content']>,
): Promise<Message> {
  const changed = (content: Message['content']) => ({ ...content, ...change(content) });
  store.update(await chatDao.changeContent(chat.id, chat.owner, ({ content }) => changed(content)));
  return { ...chat, content: changed(chat.content) };
}
