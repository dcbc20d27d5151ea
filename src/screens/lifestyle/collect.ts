import { lifestyleApi } from '../../api/lifestyleApi';
import { TouristAuthType } from '../../core/enums';
import { ofMember } from '../../core/memory';
import { createStores } from '../../core/registry';
import type { LifestyleMerchant } from '../../models/lifestyle';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';

type Id = LifestyleMerchant['id'];

const { wanted } = ofMember({ wanted: new Map<Id, boolean>() });
const sending = new Set<Id>();

/** The last wish counts: touches that come while one is on its way are not lost. */
async function tell(id: Id): Promise<void> {
  if (sending.has(id)) return;
  sending.add(id);
  for (let wish = wanted.get(id); wish !== undefined; wish = wanted.get(id)) {
    await lifestyleApi.collect({ id, collect: wish ? 1 : 0 }).catch(() => {}); // the heart stays as it was left
    if (wanted.get(id) === wish) wanted.delete(id);
  }
  sending.delete(id);
}

/** Marks a place to go to, or takes the mark away; it shows at once. */
export function collect(id: Id, wants: boolean): void {
  if (ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Lifestyle, true)) return;
  const { lifestyleDetailStore, lifestyleListStore, lifestyleCollectionStore } = createStores();
  for (const store of [lifestyleDetailStore, lifestyleListStore, lifestyleCollectionStore])
    store.updateCollectStatus(id, wants);
  wanted.set(id, wants);
  tell(id);
}
