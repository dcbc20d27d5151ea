import { removeGift } from './gifts';
import { ReddotType } from './ReddotType';
import { reddotCacheManager } from './reddotCacheManager';

export const reddotGiftService = {
  /** Marks gifts of the catalogue as seen: they no longer count as new. */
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
