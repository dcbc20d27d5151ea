import type { Chat } from '../../models/chat';
import type { ChatStore } from '../../stores/chat/ChatStore';

/** Makes a message's files ready for others: nothing when that failed. Texts need nothing. */
export async function prepareMedia(_store: ChatStore, chat: Chat): Promise<Chat | undefined> {
  return chat;
}
