import { chatDao } from '../../db/chatDao';
import type { Chat } from '../../models/chat/Chat';
import type { ChatStore } from '../../stores/chat/ChatStore';

/**
 * Stores and shows what changes in a message's content. Files take their time, and a member looks at what is on the
 * screen: `change` begins with what the message holds by now, or else a word on it that came meanwhile would be lost.
 */
export async function keepContent<Message extends Chat>(
  store: ChatStore,
  chat: Message,
  change: (content: Message['content']) => Partial<Message['content']>,
): Promise<Message> {
  const changed = (content: Message['content']) => ({ ...content, ...change(content) });
  store.update(await chatDao.changeContent(chat.id, chat.owner, ({ content }) => changed(content)));
  return { ...chat, content: changed(chat.content) };
}
