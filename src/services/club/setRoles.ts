import { createStores } from '../../core/registry';
import type { ClubMemberType } from '../../models/club/enums';

/** Whose role has changed, as the service says: in the list of the members and in the member's own clubs. */
export function setRoles(clubId: string, ids: (string | number)[] = [], type: ClubMemberType): void {
  const { clubMemberListStore, selfStore } = createStores();
  const changes = ids.map((id) => ({ id: String(id), type }));
  clubMemberListStore.updateClubMemberStatus(clubId, changes);
  selfStore.operateClubSecretary(clubId, changes).catch(() => {}); // the lists are read anew at the next start
}
