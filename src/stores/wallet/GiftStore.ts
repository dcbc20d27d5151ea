import { rechargeApi } from '../../api/rechargeApi';
import { config } from '../../core/config';
import { monotonicNow } from '../../core/monotonicNow';
import { observed } from '../../core/observed';
import { sameId } from '../../core/sameId';
import type { GiftItem } from '../../models/gift';
import { ReddotType } from '../../services/reddot/ReddotType';
import { reddotCacheManager } from '../../services/reddot/reddotCacheManager';
import { reddotGiftService } from '../../services/reddot/reddotGiftService';

const PAGE = 8;
/** The name of a gift that only friends can send each other. */
const ROSE = '玫瑰';

/** The gifts that can be sent, as the pickers show them. */
export class GiftStore {
  localGiftList: GiftItem[] = [];
  private loadedAt = Number.NEGATIVE_INFINITY;

  constructor() {
    observed(this, 'show', 'removeNewPageWithIndexArray');
  }

  /** The gifts in pages of eight. */
  get giftList(): GiftItem[][] {
    const pages = Math.ceil(this.localGiftList.length / PAGE);
    return Array.from({ length: pages }, (_, page) =>
      this.localGiftList.slice(page * PAGE, (page + 1) * PAGE),
    );
  }

  async getGiftList(keepRose = false): Promise<void> {
    const { list } = await rechargeApi.getGifts();
    this.show(list, keepRose);
  }

  /** What a gift costs now, in diamonds; `undefined` when it can't be sent any more. */
  async priceToday(id: GiftItem['id'], keepRose: boolean): Promise<number | undefined> {
    const isFresh = monotonicNow() - this.loadedAt < config.settingsStay;
    if (!isFresh || !this.getGift(id)) await this.getGiftList(keepRose);
    return this.getGift(id)?.value;
  }

  show(gifts: GiftItem[], keepRose: boolean): void {
    const known: { id: number; isNew?: boolean }[] = reddotCacheManager.getCache(ReddotType.Gift)?.list ?? [];
    const marks = new Map(known.map(({ id, isNew }) => [String(id), isNew]));
    const rose = keepRose ? -1 : gifts.findIndex(({ name }) => name === ROSE);
    this.localGiftList = gifts
      .filter((_, at) => at !== rose)
      .map((gift) => (marks.has(String(gift.id)) ? { ...gift, isNew: marks.get(String(gift.id)) } : gift));
    this.loadedAt = monotonicNow();
  }

  getGift = (id: GiftItem['id'] | string): GiftItem | undefined =>
    this.localGiftList.find((gift) => sameId(gift.id, id));

  /** Called when the member has seen some pages of gifts: removes the "new" marks from the gifts on them. */
  removeNewPageWithIndexArray(pages: number[]): void {
    const seen = new Set(pages.flatMap((page) => this.giftList[page] ?? []).map(({ id }) => id));
    const fresh = this.localGiftList.filter(({ id, isNew }) => isNew && seen.has(id));
    this.localGiftList = this.localGiftList.map((gift) =>
      fresh.includes(gift) ? { ...gift, isNew: false } : gift,
    );
    reddotGiftService.removeByManual(fresh.map(({ id }) => id));
  }
}
