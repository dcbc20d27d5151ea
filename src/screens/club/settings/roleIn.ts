import { createStores } from '../../../core/registry';
import { ClubMemberType } from '../../../models/club';
import { sameId } from '../../../utils/sameId';

/** What the member may do in a club. Read inside an observer. */
export function roleIn(clubId: string, type: 'self' | 'other') {
  const { selfStore, clubMemberListStore } = createStores();
  const secretaries = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary);
  const [owner] = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Owner);
  const isOwner = type === 'self';
  const isSecretary = !isOwner && secretaries.some(({ id }) => sameId(id, selfStore.userInfo?.id));
  return { isOwner, isSecretary, isManager: isOwner || isSecretary, secretaries, ownerVip: owner?.vip };
}
