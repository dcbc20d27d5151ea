import { action, makeObservable, observableRef } from 'mobx';
import { lifestyleApi } from '../../api/lifestyleApi';
import { createStores } from '../../core/registry';
import type { LifestyleMerchantDetail } from '../../models/lifestyle';
import { collectedBy } from './collectedBy';

/** The merchant on a page of its own. */
export class LifestyleDetailStore {
  detail: LifestyleMerchantDetail | undefined = undefined;

  constructor() {
    makeObservable(this, { detail: observableRef, show: action });
  }

  show(detail: LifestyleMerchantDetail | undefined): void {
    this.detail = detail;
  }

  async getDetail(id: LifestyleMerchantDetail['id']): Promise<void> {
    if (String(this.detail?.id) !== String(id)) this.show(undefined);
    this.show(await lifestyleApi.getLifestyleDetail(id));
  }

  updateCollectStatus(id: LifestyleMerchantDetail['id'], wants: boolean): void {
    const self = createStores().selfStore.userInfo;
    if (!this.detail || !self || String(this.detail.id) !== String(id)) return;
    const { list, count } = collectedBy(self, wants, this.detail.collected_list, this.detail.collected_num);
    this.show({ ...this.detail, is_collect: wants ? 1 : 0, collected_list: list, collected_num: count });
  }
}
