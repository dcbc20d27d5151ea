import { lifestyleApi } from '../../api/lifestyleApi';
import { createStores } from '../../core/registry';
import type { LifestyleCollector, LifestyleMerchant } from '../../models/lifestyle';
import { PagedList } from '../paging/PagedList';

/** Everybody who wants to go to one merchant. */
export class LifestyleCollectionStore {
  private merchant: LifestyleMerchant['id'] = '';

  readonly users = new PagedList<LifestyleCollector>({
    load: ({ pos, limit }) => lifestyleApi.getCollected(pos, limit, this.merchant),
    onPage: ({ list, total = 0 }, { first }) => {
      if (first) createStores().lifestyleListStore.updateCollectList(this.merchant, total, list);
    },
  });

  open(merchant: LifestyleMerchant['id']): void {
    if (String(merchant) !== String(this.merchant)) this.users.clear();
    this.merchant = merchant;
    this.users.load();
  }

  updateCollectStatus(id: LifestyleMerchant['id'], wants: boolean): void {
    const self = createStores().selfStore.userInfo;
    if (!self || String(id) !== String(this.merchant)) return;
    this.users.remove(({ user_id }) => String(user_id) === String(self.id));
    const { avatar = '', nickname, vip } = self;
    if (wants) this.users.insert({ user_id: self.id, avatar, nickname, vip });
  }
}
