import { ApiFailure } from '../../api/ApiFailure';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import type { SelfInfo } from '../../models/user';

/** Saves changes of the profile for review. Rejects while an earlier change is under review. */
export async function saveProfile(changes: Partial<SelfInfo>): Promise<void> {
  const { sports, ...fields } = changes;
  const ids = sports?.map(({ id }) => id);
  const isWaiting = persisted.isProfileWaiting();
  const wasWaiting = await isWaiting.get();
  const isTaken = await createStores().selfStore.saveUserInfoWithApi({
    ...fields,
    ...(ids && { sports: ids as never }),
  });
  if (!isTaken && wasWaiting) throw new ApiFailure({ status: 403 }); // an earlier change is in review
  await isWaiting.trySet(true);
}
