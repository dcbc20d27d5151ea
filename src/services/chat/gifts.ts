import { rechargeApi } from '../../api/rechargeApi';
import { createStores } from '../../core/registry';
import { chatDao } from '../../db/chatDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import type { GiftContent } from '../../models/chat/content';
import { ChatContentType, ChatGiftStatus, ChatType } from '../../models/chat/enums';
import type { Transaction } from '../../platform/database/types';
import { isAddUnWrapGiftNum } from '../../stores/chat/countMessages';
import { sameId } from '../../utils/sameId';

export type Gift = ChatOf<ChatContentType.Gift>;

const { Wrapped, Unwrapped, Expired } = ChatGiftStatus;

/** Opened and expired are for good: all that may still come is what was in the box. */
const follows = (next: ChatGiftStatus, now: ChatGiftStatus = Wrapped) => now === Wrapped || now === next;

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
      if (chat.contentType !== ChatContentType.Gift || !follows(status, chat.content.status))
        return undefined;
      waited = isAddUnWrapGiftNum(chat);
      return { ...chat.content, ...found, status };
    },
    sql,
  );
  if (!gift) return;
  if (waited) await waitsNoLonger(sql, gift);
  await privateChatHistoryDao.refreshLastChat([gift], sql);
}

const waitsNoLonger = (sql: Transaction, { owner, target }: Chat) =>
  privateChatHistoryDao.updateWithoutTime(owner, target, ChatType.Private, 0, -1, 0, sql);

/** A deleted message may be a gift that nobody has opened. */
export async function uncountGift(sql: Transaction, chat: Chat): Promise<void> {
  if (isAddUnWrapGiftNum(chat)) await waitsNoLonger(sql, chat);
}

/** Stores what the service said about a gift that somebody touched. */
async function store(gift: Gift, status: ChatGiftStatus, found?: GiftContent): Promise<void> {
  const database = await chatDao.database();
  await database.transaction((sql) => changeGift(sql, gift, status, found));
}

/** The message, and the count of gifts that wait, show what is stored. */
const show = async ({ id, owner }: Gift): Promise<void> =>
  createStores().privateChatStore.update(await chatDao.queryById(id, owner));

async function settle(gift: Gift, status: ChatGiftStatus, found?: GiftContent): Promise<void> {
  await store(gift, status, found);
  await show(gift);
}

/** Records and messages tell the same moment a little differently. */
const oneMoment = 5000;

/** What was in a box that is open already: an answer got lost, or another phone opened it. */
async function contentOf({ sender, createTime }: Gift): Promise<GiftContent> {
  const { list } = await rechargeApi.getSendReceiveGiftList(0, 50, 'receive');
  const fitting = list.filter(
    ({ user, created_at }) =>
      sameId(user.user_id, sender) && Math.abs(created_at * 1000 - createTime) < oneMoment,
  );
  if (fitting.length !== 1) return {};
  const { image, number, value } = fitting[0].gift;
  return { image, number, totalTicket: number * value };
}

export const giftStates = {
  /** Shown later: the member first sees the box open. */
  opened: (gift: Gift, found: GiftContent) => store(gift, Unwrapped, found),
  show,
  expired: (gift: Gift) => settle(gift, Expired),
  /** While nobody can tell what was in it, it stays closed: the next touch asks again. */
  openedBefore: async (gift: Gift) => settle(gift, Unwrapped, await contentOf(gift)),
};
