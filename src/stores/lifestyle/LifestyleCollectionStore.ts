import { lifestyleApi } from '../../api/lifestyleApi';
import type { Page } from '../../api/types';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import type { LifestyleCollector, LifestyleMerchant } from '../../models/lifestyle';
import { PagedList } from '../paging/PagedList';

type Merchant = LifestyleMerchant['id'];

/** The members who want to go to one merchant. */
export class LifestyleCollectionStore {
  readonly users = new PagedList<LifestyleCollector, Page<LifestyleCollector>, Merchant>({
    load: ({ pos, limit, subject }) => lifestyleApi.getCollected(pos, limit, subject),
    keyOf: ({ user_id }) => user_id,
    onPage: ({ list, total = 0 }, { first, subject }) => {
      const known = first ? list : [...this.users.list, ...list];
      createStores().lifestyleListStore.updateCollectList(subject, total, known);
    },
  });

  updateCollectStatus(id: Merchant, wants: boolean): void {
    const self = createStores().selfStore.userInfo;
    if (!self || !sameId(id, this.users.subject)) return;
    this.users.remove(({ user_id }) => sameId(user_id, self.id));
    const { avatar = '', nickname, vip } = self;
    if (wants) this.users.insert({ user_id: self.id, avatar, nickname, vip });
  }
}
