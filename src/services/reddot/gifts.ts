import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { GiftDot } from '../../stores/shell/RedDotStore';
import type { Rule } from './types';

/** A gift of the catalogue; `isNew` until the member has seen it. */
interface NewGift {
  id: string | number;
  /** When the gift was created, in seconds. */
  created_at: number;
  isNew?: boolean;
}

const has = (list: Pick<NewGift, 'id'>[], gift: NewGift) => list.some(({ id }) => sameId(id, gift.id));

function addGift(list: NewGift[], gifts: NewGift[], since = 0): NewGift[] {
  const fresh = gifts
    .filter((gift) => gift.created_at * 1000 > since)
    .map((gift) => ({ ...gift, isNew: true }));
  if (fresh.length) createStores().redDotStore.setGiftBubble(GiftDot.Both, true);
  return [...list, ...fresh];
}

export function removeGift(list: NewGift[], gone: Pick<NewGift, 'id'>[]): NewGift[] {
  const rest = list.filter((gift) => !has(gone, gift));
  if (!rest.length) createStores().redDotStore.setGiftBubble(GiftDot.Both, false);
  return rest;
}

/** The report is one gift that was added or removed (`action`), or the whole list. */
export const giftRule: Rule = (report, { state, time, extra: action }) => {
  const old: NewGift[] = state?.list ?? [];
  if (action === 'add') return { list: addGift(old, [{ ...report, created_at: time / 1000 }]) };
  if (action === 'remove') return { list: removeGift(old, [report]) };

  const now: NewGift[] = report.list ?? [];
  if (!state) return { ...report, list: now.map((gift) => ({ ...gift, isNew: false })) };
  const rest = removeGift(
    old,
    old.filter((gift) => !has(now, gift)),
  );
  const arrived = now.filter((gift) => !has(old, gift));
  return { list: addGift(rest, arrived, state.updateTime) };
};
