import { lifestyleApi } from '../../api/lifestyleApi';
import type { Page } from '../../api/types';
import { createStores } from '../../core/registry';
import type { LifestyleCollector, LifestyleMerchant } from '../../models/lifestyle';
import { sameId } from '../../utils/sameId';
import { PagedList } from '../paging/PagedList';

type Merchant = LifestyleMerchant['id'];

/** The members who want to go to one merchant. */
export class LifestyleCollectionStore {
  readonly users = new PagedList<LifestyleCollector, Page<LifestyleCollector>, Merchant>({
    load: ({ pos, limit, question }) => lifestyleApi.getCollected(pos, limit, question),
    keyOf: ({ user_id }) => user_id,
    onPage: ({ list, total = 0 }, { first, question }) => {
      const known = first ? list : [...this.users.list, ...list];
      createStores().lifestyleListStore.updateCollectList(question, total, known);
    },
  });

  updateCollectStatus(id: Merchant, wants: boolean): void {
    const self = createStores().selfStore.userInfo;
    if (!self || !sameId(id, this.users.question)) return;
    this.users.remove(({ user_id }) => sameId(user_id, self.id));
    const { avatar = '', nickname, vip } = self;
    if (wants) this.users.insert({ user_id: self.id, avatar, nickname, vip });
  }
}
