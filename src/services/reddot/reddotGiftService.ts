import { removeGift } from './gifts';
import { ReddotType } from './ReddotType';
import { reddotCacheManager } from './reddotCacheManager';

export const reddotGiftService = {
  /** The member has seen these gifts of the catalogue: they are new no more. */
  removeByManual(ids: (string | number)[]): void {
    const state = reddotCacheManager.getCache(ReddotType.Gift);
    if (!state) return;
    const seen = ids.map((id) => ({ id }));
    reddotCacheManager.notifyCacheChange(ReddotType.Gift, {
      ...state,
      list: removeGift(state.list ?? [], seen),
    });
  },
};
