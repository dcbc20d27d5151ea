import { createStores } from '../../../core/registry';
import { ClubMemberType } from '../../../models/club';
import { isMe } from '../../../services/user/isMe';

/** Returns the member's role and rights in a club. Call it inside an `observer`. */
export function roleIn(clubId: string, type: 'self' | 'other') {
  const { clubMemberListStore } = createStores();
  const secretaries = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary);
  const [owner] = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Owner);
  const isOwner = type === 'self';
  const isSecretary = !isOwner && secretaries.some(({ id }) => isMe(id));
  return { isOwner, isSecretary, isManager: isOwner || isSecretary, secretaries, ownerVip: owner?.vip };
}
