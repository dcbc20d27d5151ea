import { isYes } from '../../core/enums';
import type { Chat } from './Chat';
import { ChatContentType, ChatGiftStatus } from './enums';

/** A conversation's newest message, and by how much its counts change. */
interface HistoryChange {
  chat: Chat;
  unRead: number;
  unReadTip: number;
  unWrapGift: number;
}

const isOwn = (chat: Chat) => chat.sender === chat.owner;

export function isAddUnReadNum(chat: Chat): 0 | 1 {
  if (isOwn(chat)) return 0;
  const isAnsweredCall = chat.contentType === ChatContentType.VideoCallClose && !isYes(chat.content.isTip);
  return isAnsweredCall ? 0 : 1;
}

/** Returns 1 if a message mentions the signed-in member. */
export function isTip(chat: Chat): 0 | 1 {
  if (isOwn(chat) || chat.contentType !== ChatContentType.Text) return 0;
  return chat.content.atUserIdList?.some((id) => String(id) === chat.owner) ? 1 : 0;
}

export function isAddUnWrapGiftNum(chat: Chat): 0 | 1 {
  if (isOwn(chat) || chat.contentType !== ChatContentType.Gift) return 0;
  return chat.content.status === ChatGiftStatus.Wrapped ? 1 : 0;
}

/** Returns how new messages change each conversation's counts. In the open one, only unopened gifts count. */
export function countMessages(chats: Chat[], openTarget?: string): HistoryChange[] {
  const changes = new Map<string, HistoryChange>();
  for (const chat of chats) {
    const change = changes.get(chat.target) ?? { chat, unRead: 0, unReadTip: 0, unWrapGift: 0 };
    change.chat = chat;
    change.unWrapGift += isAddUnWrapGiftNum(chat);
    if (chat.target !== openTarget) {
      change.unRead += isAddUnReadNum(chat);
      change.unReadTip += isTip(chat);
    }
    changes.set(chat.target, change);
  }
  return [...changes.values()];
}
