import { createStores } from '../../core/registry';
import type { ChatType } from '../../models/chat/enums';
import type { ChatStore } from '../../stores/chat/ChatStore';

export function getChatStore(type: ChatType): ChatStore | undefined {
  const { privateChatStore, clubChatStore, worldChatStore, partyChatStore } = createStores();
  const stores: ChatStore[] = [privateChatStore, clubChatStore, worldChatStore, partyChatStore];
  return stores.find(({ chatType }) => chatType === type);
}
