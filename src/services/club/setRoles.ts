import { createStores } from '../../core/registry';
import type { ClubMemberType } from '../../models/club/enums';

/** Applies changed roles to the member list of the club, and to the member's own clubs. */
export function setRoles(clubId: string, ids: (string | number)[] = [], type: ClubMemberType): void {
  const { clubMemberListStore, selfStore } = createStores();
  const changes = ids.map((id) => ({ id: String(id), type }));
  clubMemberListStore.updateClubMemberStatus(clubId, changes);
  selfStore.operateClubSecretary(clubId, changes).catch(() => {}); // the next start loads the roles
}
