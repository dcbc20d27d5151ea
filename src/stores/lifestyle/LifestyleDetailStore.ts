import { lifestyleApi } from '../../api/lifestyleApi';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import type { LifestyleMerchantDetail } from '../../models/lifestyle';
import { collectedBy } from './collectedBy';

/** The merchant whose page is open. */
export class LifestyleDetailStore {
  detail: LifestyleMerchantDetail | undefined = undefined;
  private requestedId: LifestyleMerchantDetail['id'] | undefined = undefined;

  constructor() {
    observed(this, 'show');
  }

  show(detail: LifestyleMerchantDetail | undefined): void {
    this.detail = detail;
  }

  async getDetail(id: LifestyleMerchantDetail['id']): Promise<void> {
    this.requestedId = id;
    if (!sameId(this.detail?.id, id)) this.show(undefined);
    const detail = await lifestyleApi.getLifestyleDetail(id);
    if (sameId(this.requestedId, id)) this.show(detail);
  }

  /** Changes the data of a merchant, if the merchant's page is open. */
  update(
    id: LifestyleMerchantDetail['id'],
    change: (detail: LifestyleMerchantDetail) => Partial<LifestyleMerchantDetail>,
  ): void {
    if (this.detail && sameId(this.detail.id, id)) this.show({ ...this.detail, ...change(this.detail) });
  }

  updateCollectStatus(id: LifestyleMerchantDetail['id'], wants: boolean): void {
    const self = createStores().selfStore.userInfo;
    if (!self) return;
    this.update(id, ({ collected_list, collected_num }) => {
      const { list, count } = collectedBy(self, wants, collected_list, collected_num);
      return { is_collect: wants ? 1 : 0, collected_list: list, collected_num: count };
    });
  }
}
