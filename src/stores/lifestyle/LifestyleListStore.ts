import { action, makeObservable, observable, observableRef } from 'mobx';
import { lifestyleApi } from '../../api/lifestyleApi';
import { config } from '../../core/config';
import { FileCacheType, FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import type {
  LifestyleCollector,
  LifestyleMerchant,
  LifestyleOrder,
  LifestyleTab,
} from '../../models/lifestyle';
import { keyValue } from '../../platform/keyValue';
import { fileCache } from '../../services/file/fileCache';
import { PagedList, RefreshState } from '../paging/PagedList';
import { collectedBy } from './collectedBy';

type Id = LifestyleTab['id'];

const key = 'localLifestyleModular';
const faces = 12;

const orderOf = ({ id }: LifestyleTab) => (Number.isNaN(Number(id)) ? 1000 : Number(id));
export const sortTabs = (tabs: LifestyleTab[]) => [...tabs].sort((a, b) => orderOf(a) - orderOf(b));

function keepPictures({ list }: { list: LifestyleMerchant[] }): void {
  for (const { banner } of list)
    for (const size of [config.imgSize.lifestyleImgScaleSize, config.imgSize.userAvatarSize_138_138])
      fileCache.cache(banner.file_url + size, FileCacheType.Common, FileType.Image).catch(() => {});
}

/** Where members can go, tab by tab, and where this one has booked. */
export class LifestyleListStore {
  tabs: LifestyleTab[] = [];
  currentTab: Id | undefined = undefined;
  /** The merchant whose card has grown over the page. */
  layerId: Id | undefined = undefined;
  private lists = new Map<string, PagedList<LifestyleMerchant>>();
  private isPreloaded = false;

  readonly orders = new PagedList<LifestyleOrder, { list: LifestyleOrder[] }>({
    load: (query) => lifestyleApi.getMyLifestyle({ pos: query.pos, limit: query.limit }),
  });

  constructor() {
    makeObservable<this, 'setTabs'>(this, {
      tabs: observableRef,
      currentTab: observable,
      layerId: observable,
      setTabs: action,
      setCurrentTab: action,
      openLayer: action,
      closeLayer: action,
    });
  }

  /** Before the section opens, so that it has something to show at once. */
  async preLoadLifestyle(): Promise<void> {
    const [tabs, stored] = await Promise.all([
      lifestyleApi.getLifestyleTabs().catch(() => []),
      keyValue.get(key),
    ]);
    const text = JSON.stringify(tabs);
    if (!tabs.length || (this.isPreloaded && text === stored)) return;
    this.isPreloaded = true;
    this.setTabs(sortTabs(tabs));
    await keyValue.set(key, text);
  }

  private setTabs(tabs: LifestyleTab[]): void {
    this.tabs = tabs;
    this.currentTab = tabs[0].id;
    for (const { id } of tabs) this.listOf(id).load(RefreshState.PreLoad);
  }

  listOf(tab: Id): PagedList<LifestyleMerchant> {
    const known = this.lists.get(String(tab));
    if (known) return known;
    const made = new PagedList<LifestyleMerchant>({
      load: ({ pos, limit }) => lifestyleApi.getLifestyleMerchant({ pos, limit, modular_id: tab }),
      onPage: (answer, { state }) => {
        if (state === RefreshState.PreLoad) keepPictures(answer);
      },
    });
    this.lists.set(String(tab), made);
    return made;
  }

  setCurrentTab(tab: Id): void {
    this.currentTab = tab;
  }

  openLayer(id: Id): void {
    this.layerId = id;
    lifestyleApi.track({ merchant_id: id }).catch(() => {});
  }

  closeLayer(): void {
    this.layerId = undefined;
  }

  get layerDetails(): LifestyleMerchant | undefined {
    return this.merchant(this.layerId);
  }

  merchant(id: Id | undefined): LifestyleMerchant | undefined {
    for (const { list } of this.lists.values()) {
      const found = list.find((one) => String(one.id) === String(id));
      if (found) return found;
    }
  }

  /** Changes a merchant wherever it is listed. */
  updateMerchant(id: Id, change: (merchant: LifestyleMerchant) => LifestyleMerchant): void {
    for (const list of this.lists.values())
      list.update((one) => (String(one.id) === String(id) ? change(one) : one));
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

  /** The rest has been paid. */
  updateOrderPaidMoney(id: Id): void {
    this.orders.update((order) => {
      if (String(order.id) !== String(id)) return order;
      return { ...order, paid_money: Number(order.paid_money) + Number(order.unpaid_money), unpaid_money: 0 };
    });
  }
}
