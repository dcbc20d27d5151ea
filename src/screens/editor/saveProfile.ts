import { ApiFailure } from '../../api/ApiFailure';
import { kept } from '../../core/kept';
import { createStores } from '../../core/registry';
import type { SelfInfo } from '../../models/user';

/** While the staff looks at one change, no other is taken. */
export async function saveProfile(changes: Partial<SelfInfo>): Promise<void> {
  const { sports, ...fields } = changes;
  const ids = sports?.map(({ id }) => id);
  const isWaiting = kept.isProfileWaiting();
  const wasWaiting = await isWaiting.get();
  const isTaken = await createStores().selfStore.saveUserInfoWithApi({
    ...fields,
    ...(ids && { sports: ids as never }),
  });
  if (!isTaken && wasWaiting) throw new ApiFailure({ status: 403 }); // it is the earlier one that waits
  await isWaiting.note(true);
}
