import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';

/** Loads the members of a club into their store. Returns the failure, if any, and a function that retries. */
export function useClubMembers(clubId: string) {
  const { clubMemberListStore } = createStores();
  return useLoad(() => clubMemberListStore.getClubMembersWithApi(clubId), [clubMemberListStore, clubId]);
}
