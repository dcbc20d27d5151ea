import { lifestyleApi } from '../../api/lifestyleApi';
import type { Id } from '../../api/types';
import { config } from '../../core/config';
import { FileCacheType, isYes } from '../../core/enums';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import type {
  LifestyleCollector,
  LifestyleCoupon,
  LifestyleMerchant,
  LifestyleOrder,
  LifestyleTab,
} from '../../models/lifestyle';
import { cachePicture } from '../../services/file/cachePicture';
import { PagedList, RefreshState } from '../paging/PagedList';
import { collectedBy } from './collectedBy';

const faces = 12;

const orderOf = ({ id }: LifestyleTab) => (Number.isNaN(Number(id)) ? 1000 : Number(id));
const sortTabs = (tabs: LifestyleTab[]) => [...tabs].sort((a, b) => orderOf(a) - orderOf(b));

function keepPictures({ list }: { list: LifestyleMerchant[] }): void {
  for (const { banner } of list)
    cachePicture(banner.file_url + config.imgSize.lifestyleImgScaleSize, FileCacheType.Common);
}

/** The merchants of each tab, and the member's own reservations. */
export class LifestyleListStore {
  tabs: LifestyleTab[] = [];
  currentTab: Id | undefined = undefined;
  /** The merchant whose card is open over the page. */
  private layerId: Id | undefined = undefined;
  private lists = new Map<string, PagedList<LifestyleMerchant>>();
  private isPreFetch = false;

  readonly myLifestyleList = new PagedList<LifestyleOrder, { list: LifestyleOrder[] }>({
    load: ({ pos, limit }) => lifestyleApi.getMyLifestyle({ pos, limit }),
    keyOf: ({ id }) => id,
    firstMayBeShort: true,
  });

  constructor() {
    observed(this, 'setTabs', 'setCurrentTab', 'openLayer', 'closeLayer');
  }

  /** Loads tabs and merchants before the page is opened. Rejects when the tabs can't be loaded. */
  async preLoadLifestyle(): Promise<void> {
    const [tabs, stored] = await Promise.all([
      lifestyleApi.getLifestyleTabs(),
      persisted.lifestyleTabs.get(),
    ]);
    const text = JSON.stringify(tabs);
    if (!tabs.length || (this.isPreFetch && text === stored)) return;
    this.isPreFetch = true;
    this.setTabs(sortTabs(tabs));
    await persisted.lifestyleTabs.trySet(text);
  }

  private setTabs(tabs: LifestyleTab[]): void {
    this.tabs = tabs.filter(({ name }) => name);
    if (!this.tabs.some(({ id }) => id === this.currentTab)) this.currentTab = this.tabs[0]?.id;
    for (const { id } of this.tabs) this.listOf(id).load(RefreshState.PreLoad);
  }

  listOf(tab: Id): PagedList<LifestyleMerchant> {
    const known = this.lists.get(String(tab));
    if (known) return known;
    const made = new PagedList<LifestyleMerchant>({
      load: ({ pos, limit }) => lifestyleApi.getLifestyleMerchant({ pos, limit, modular_id: tab }),
      keyOf: ({ id }) => id,
      onPage: (answer, { state }) => {
        if (state === RefreshState.PreLoad) keepPictures(answer);
      },
    });
    this.lists.set(String(tab), made);
    return made;
  }

  setCurrentTab(tab: Id | undefined): void {
    this.currentTab = tab;
  }

  get isOpenLayer(): boolean {
    return this.layerId !== undefined;
  }

  openLayer(id: Id): void {
    this.layerId = id;
    lifestyleApi.track({ merchant_id: id }).catch(() => {});
    // If the merchant's coupons can't be loaded, those from the list stay.
    if (isYes(this.merchant(id)?.info.is_coupon)) this.updateCoupons(id).catch(() => {});
  }

  closeLayer(): void {
    this.layerId = undefined;
  }

  /** Reloads a merchant's coupons: the member may have got or used one since the list was loaded. */
  private async updateCoupons(id: Id): Promise<void> {
    const { coupon } = await lifestyleApi.getLifestyleDetail(id);
    this.updateMerchant(id, (one) => ({ ...one, coupon }));
  }

  merchant(id: Id): LifestyleMerchant | undefined {
    for (const { list } of this.lists.values()) {
      const found = list.find((one) => sameId(one.id, id));
      if (found) return found;
    }
  }

  /** Changes a merchant's data in every list that has the merchant. */
  updateMerchant(id: Id, change: (merchant: LifestyleMerchant) => LifestyleMerchant): void {
    for (const list of this.lists.values()) list.update((one) => (sameId(one.id, id) ? change(one) : one));
  }

  /** Removes a used coupon from all merchants. */
  removeCoupon(used: LifestyleCoupon['id']): void {
    const isUsed = ({ id }: LifestyleCoupon) => sameId(id, used);
    for (const list of this.lists.values())
      list.update((one) =>
        one.coupon?.some(isUsed) ? { ...one, coupon: one.coupon.filter((coupon) => !isUsed(coupon)) } : one,
      );
  }

  updateCollectList(id: Id, collected_num: number, collectors: LifestyleCollector[]): void {
    const collected_list = collectors.slice(0, faces);
    this.updateMerchant(id, (one) => ({ ...one, collected_num, info: { ...one.info, collected_list } }));
  }

  updateCollectStatus(id: Id, wants: boolean): void {
    const self = createStores().selfStore.userInfo;
    if (!self) return;
    this.updateMerchant(id, ({ info, collected_num, ...one }) => {
      const { list, count } = collectedBy(self, wants, info.collected_list, collected_num);
      return {
        ...one,
        collected_num: count,
        info: { ...info, is_collect: wants ? 1 : 0, collected_list: list },
      };
    });
  }

  /** Called when the member has paid the rest of the price of a reservation. */
  updateOrderPaidMoney(id: Id): void {
    this.myLifestyleList.update((order) => {
      if (!sameId(order.id, id)) return order;
      const paid = Number(order.paid_money) + Number(order.unpaid_money);
      return { ...order, paid_money: Number(paid.toFixed(2)), unpaid_money: 0 };
    });
  }
}
