import { rechargeApi } from '../../api/rechargeApi';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { sameId } from '../../core/sameId';
import { changeGift } from '../../db/changeGift';
import { chatDao } from '../../db/chatDao';
import type { ChatOf } from '../../models/chat/Chat';
import type { GiftContent } from '../../models/chat/content';
import { type ChatContentType, ChatGiftStatus } from '../../models/chat/enums';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { isMe } from '../user/isMe';

export type Gift = ChatOf<ChatContentType.Gift>;

const { Wrapped, Unwrapped, Expired } = ChatGiftStatus;

/** Stores what the service said about a gift, without showing it. */
async function store(gift: Gift, status: ChatGiftStatus, found?: GiftContent): Promise<void> {
  const database = await chatDao.database();
  await database.transaction((sql) => changeGift(sql, gift, status, found));
}

/** Shows the stored state of a gift, in its message and in the count of waiting gifts. */
const show = async ({ id, owner }: Gift): Promise<void> =>
  createStores().privateChatStore.update(await chatDao.queryById(id, owner));

async function settle(gift: Gift, status: ChatGiftStatus, found?: GiftContent): Promise<void> {
  await store(gift, status, found);
  await show(gift);
}

/** By how much the times of a gift's record and its message may differ. */
const timeTolerance = 5000;

/** The service's record of a gift. Records have no message ids: exactly one must match by member and time. */
async function recordOf({ sender, target, createTime }: Gift) {
  const [other, kind] = isMe(sender) ? ([target, 'send'] as const) : ([sender, 'receive'] as const);
  const { list } = await rechargeApi.getSendReceiveGiftList(0, 50, kind);
  const fitting = list.filter(
    ({ user, created_at }) =>
      sameId(user.user_id, other) && Math.abs(created_at * 1000 - createTime) < timeTolerance,
  );
  return fitting.length === 1 ? fitting[0] : undefined;
}

/** The content of a gift that is open already: the response got lost, or another phone opened the gift. */
async function contentOf(gift: Gift): Promise<GiftContent> {
  const record = await recordOf(gift);
  if (!record) return {};
  const { image, number, value } = record.gift;
  return { image, number, totalTicket: number * value };
}

/** A gift that isn't opened within this time expires. */
const timeToOpen = 2 * 24 * 3600_000;
const isDecided = ({ createTime }: Gift) => TimeUtils.now() - createTime > timeToOpen + timeTolerance;

/** The ids of sent gifts for which `seen` has called `askAfter` since the app started. */
const asked = resetAtSignOut(new Set<string>());

export const giftStates = {
  /** Only stores that a gift is open. Its box opens on the screen first, then `show` updates the message. */
  opened: (gift: Gift, found: GiftContent) => store(gift, Unwrapped, found),
  show,
  expired: (gift: Gift) => settle(gift, Expired),
  /** Shows that a gift was opened earlier. If its content can't be loaded, the next touch tries again. */
  openedBefore: async (gift: Gift) => settle(gift, Unwrapped, await contentOf(gift)),

  /**
   * Asks what became of a sent gift: the news may have reached another phone. The service's record tells
   * whether the gift came back. If it didn't, it was opened, but that is certain only when it can't expire
   * any more.
   */
  async askAfter(gift: Gift): Promise<void> {
    const record = await recordOf(gift);
    if (!record) return;
    if (Number(record.status) < 0) await settle(gift, Expired);
    else if (isDecided(gift)) await settle(gift, Unwrapped);
  },

  /** Calls `askAfter` for a gift that comes into view, once while the app runs. */
  seen(gift: Gift): void {
    const waits = gift.content.status === Wrapped && isMe(gift.sender);
    if (!waits || !isDecided(gift) || asked.has(gift.id)) return;
    asked.add(gift.id);
    giftStates.askAfter(gift).catch(() => asked.delete(gift.id));
  },
};
