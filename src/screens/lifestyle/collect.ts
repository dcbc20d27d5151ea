import { lifestyleApi } from '../../api/lifestyleApi';
import { TouristAuthType } from '../../core/enums';
import { ofMember } from '../../core/memory';
import { createStores } from '../../core/registry';
import type { LifestyleMerchant } from '../../models/lifestyle';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';
import { tellRefusal } from '../../services/refusal/tellRefusal';

type Id = LifestyleMerchant['id'];

const { wanted } = ofMember({ wanted: new Map<Id, boolean>() });
const sending = new Set<Id>();

function show(id: Id, wants: boolean): void {
  const { lifestyleDetailStore, lifestyleListStore, lifestyleCollectionStore } = createStores();
  for (const store of [lifestyleDetailStore, lifestyleListStore, lifestyleCollectionStore])
    store.updateCollectStatus(id, wants);
}

/** The last wish counts: touches that come while one is on its way are not lost. Refused, the heart is as before. */
async function tell(id: Id, before: boolean): Promise<void> {
  if (sending.has(id)) return;
  sending.add(id);
  let held = before;
  for (let wish = wanted.get(id); wish !== undefined; wish = wanted.get(id)) {
    try {
      await lifestyleApi.collect({ id, collect: wish ? 1 : 0 });
      held = wish;
    } catch (failure) {
      if (wanted.get(id) === wish) tellRefusal(failure);
    }
    if (wanted.get(id) !== wish) continue;
    wanted.delete(id);
    show(id, held); // also when the place was loaded meanwhile, as it was before
  }
  sending.delete(id);
}

/** Marks a place to go to, or takes the mark away; it shows at once. */
export function collect(id: Id, wants: boolean): void {
  if (ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Lifestyle, true)) return;
  show(id, wants);
  wanted.set(id, wants);
  tell(id, !wants);
}
