import type { Chat } from '../models/chat/Chat';
import type { GiftContent } from '../models/chat/content';
import { isAddUnWrapGiftNum } from '../models/chat/countMessages';
import { ChatContentType, ChatGiftStatus, ChatType } from '../models/chat/enums';
import type { Transaction } from '../platform/database/types';
import { chatDao } from './chatDao';
import { privateChatHistoryDao } from './privateChatHistoryDao';

/** `Unwrapped` and `Expired` are final: later changes can only add what was in the box. */
const isAllowed = (next: ChatGiftStatus, now: ChatGiftStatus = ChatGiftStatus.Wrapped) =>
  now === ChatGiftStatus.Wrapped || now === next;

/**
 * The only place where a gift changes. Its message, the count of gifts that wait, and the last line of the
 * conversation change together, or not at all.
 */
export async function changeGift(
  sql: Transaction,
  { id, owner }: Pick<Chat, 'id' | 'owner'>,
  status: ChatGiftStatus,
  found: GiftContent = {},
): Promise<void> {
  let waited: 0 | 1 = 0;
  const gift = await chatDao.changeContent(
    id,
    owner,
    (chat) => {
      if (chat.contentType !== ChatContentType.Gift || !isAllowed(status, chat.content.status))
        return undefined;
      waited = isAddUnWrapGiftNum(chat);
      return { ...chat.content, ...found, status };
    },
    sql,
  );
  if (!gift) return;
  if (waited) await decrementWaiting(sql, gift);
  await privateChatHistoryDao.refreshLastChat([gift], sql);
}

const decrementWaiting = (sql: Transaction, { owner, target }: Chat) =>
  privateChatHistoryDao.updateWithoutTime(owner, target, ChatType.Private, 0, -1, 0, sql);

/** For a message that is being deleted: an unopened gift no longer counts as waiting. */
export async function uncountGift(sql: Transaction, chat: Chat): Promise<void> {
  if (isAddUnWrapGiftNum(chat)) await decrementWaiting(sql, chat);
}
