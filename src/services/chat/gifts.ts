import { rechargeApi } from '../../api/rechargeApi';
import { ofMember } from '../../core/memory';
import { createStores } from '../../core/registry';
import { chatDao } from '../../db/chatDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import type { GiftContent } from '../../models/chat/content';
import { ChatContentType, ChatGiftStatus, ChatType } from '../../models/chat/enums';
import type { Transaction } from '../../platform/database/types';
import { isAddUnWrapGiftNum } from '../../stores/chat/countMessages';
import { sameId } from '../../utils/sameId';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { isMe } from '../user/isMe';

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

/** What the service has noted about a gift. It names no message: the other member and the time must fit, and only once. */
async function recordOf({ sender, target, createTime }: Gift) {
  const [other, kind] = isMe(sender) ? ([target, 'send'] as const) : ([sender, 'receive'] as const);
  const { list } = await rechargeApi.getSendReceiveGiftList(0, 50, kind);
  const fitting = list.filter(
    ({ user, created_at }) =>
      sameId(user.user_id, other) && Math.abs(created_at * 1000 - createTime) < oneMoment,
  );
  return fitting.length === 1 ? fitting[0] : undefined;
}

/** What was in a box that is open already: an answer got lost, or another phone opened it. */
async function contentOf(gift: Gift): Promise<GiftContent> {
  const record = await recordOf(gift);
  if (!record) return {};
  const { image, number, value } = record.gift;
  return { image, number, totalTicket: number * value };
}

/** Who hasn't opened a gift by then gets it no more. */
const toOpen = 2 * 24 * 3600_000;
const isDecided = ({ createTime }: Gift) => TimeUtils.now() - createTime > toOpen + oneMoment;

/** Own gifts that this run of the app has asked about by itself. */
const asked = ofMember(new Set<string>());

export const giftStates = {
  /** Shown later: the member first sees the box open. */
  opened: (gift: Gift, found: GiftContent) => store(gift, Unwrapped, found),
  show,
  expired: (gift: Gift) => settle(gift, Expired),
  /** While nobody can tell what was in it, it stays closed: the next touch asks again. */
  openedBefore: async (gift: Gift) => settle(gift, Unwrapped, await contentOf(gift)),

  /**
   * What has become of an own gift: the news may have reached another phone. The service's record tells which ones came
   * back; one that never did was opened, but only later is that certain.
   */
  async askAfter(gift: Gift): Promise<void> {
    const record = await recordOf(gift);
    if (!record) return;
    if (Number(record.status) < 0) await settle(gift, Expired);
    else if (isDecided(gift)) await settle(gift, Unwrapped);
  },

  /** The same for one that comes into view. */
  seen(gift: Gift): void {
    const waits = gift.content.status === Wrapped && isMe(gift.sender);
    if (!waits || !isDecided(gift) || asked.has(gift.id)) return;
    asked.add(gift.id);
    giftStates.askAfter(gift).catch(() => asked.delete(gift.id));
  },
};
