import { lifestyleApi } from '../../api/lifestyleApi';
import { createStores } from '../../core/registry';
import type { LifestyleCollector, LifestyleMerchant } from '../../models/lifestyle';
import { sameId } from '../../utils/sameId';
import { PagedList } from '../paging/PagedList';

/** Everybody who wants to go to one merchant. */
export class LifestyleCollectionStore {
  private merchant: LifestyleMerchant['id'] = '';

  readonly users = new PagedList<LifestyleCollector>({
    load: ({ pos, limit }) => lifestyleApi.getCollected(pos, limit, this.merchant),
    keyOf: ({ user_id }) => user_id,
    onPage: ({ list, total = 0 }, { first }) => {
      const known = first ? list : [...this.users.list, ...list];
      createStores().lifestyleListStore.updateCollectList(this.merchant, total, known);
    },
  });

  open(merchant: LifestyleMerchant['id']): void {
    if (!sameId(merchant, this.merchant)) this.users.clear();
    this.merchant = merchant;
    this.users.load();
  }

  updateCollectStatus(id: LifestyleMerchant['id'], wants: boolean): void {
    const self = createStores().selfStore.userInfo;
    if (!self || !sameId(id, this.merchant)) return;
    this.users.remove(({ user_id }) => sameId(user_id, self.id));
    const { avatar = '', nickname, vip } = self;
    if (wants) this.users.insert({ user_id: self.id, avatar, nickname, vip });
  }
}
