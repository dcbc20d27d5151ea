import { lifestyleApi } from '../../api/lifestyleApi';
import type { Id } from '../../api/types';
import { TouristAuthType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { ConfirmUtil } from '../../services/overlay/ConfirmUtil';
import { tellRefusal } from '../../services/refusal/tellRefusal';

const { wanted } = resetAtSignOut({ wanted: new Map<Id, boolean>() });
const sending = new Set<Id>();

function show(id: Id, wants: boolean): void {
  const { lifestyleDetailStore, lifestyleListStore, lifestyleCollectionStore } = createStores();
  for (const store of [lifestyleDetailStore, lifestyleListStore, lifestyleCollectionStore])
    store.updateCollectStatus(id, wants);
}

/**
 * Tells the service whether the member wants to visit a place. If he changes his mind while a request is
 * pending, the newest choice is sent next. A refused change is reverted.
 */
async function sync(id: Id, before: boolean): Promise<void> {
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
    show(id, held); // again, because loading the place meanwhile may have restored the old choice
  }
  sending.delete(id);
}

/** Marks or unmarks a place that the member wants to visit. The change is shown immediately. */
export function collect(id: Id, wants: boolean): void {
  if (ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Lifestyle, true)) return;
  show(id, wants);
  wanted.set(id, wants);
  sync(id, !wants);
}
