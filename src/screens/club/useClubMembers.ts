import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';

/** Brings the members of a club into their store. Answers why they haven't come, and the way to try again. */
export function useClubMembers(clubId: string) {
  const { clubMemberListStore } = createStores();
  return useLoad(() => clubMemberListStore.getClubMembersWithApi(clubId), [clubMemberListStore, clubId]);
}
