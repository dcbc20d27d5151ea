import { createStores } from '../../../core/registry';
import { ClubMemberType } from '../../../models/club';
import { isMe } from '../../../services/user/isMe';

/**
 * Returns the signed-in member's role in a club. `type` is "self" for a club that he owns. Call it inside an
 * `observer`.
 */
export function roleIn(clubId: string, type: 'self' | 'other') {
  const { clubMemberListStore, selfStore } = createStores();
  const secretaries = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary);
  const [owner] = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Owner);
  const isOwner = type === 'self';
  // The member's own list of clubs names the secretaries before the members have loaded.
  const isSecretary =
    !isOwner && (owner ? secretaries.some(({ id }) => isMe(id)) : selfStore.isSecretaryInClub(clubId));
  return { isOwner, isSecretary, isManager: isOwner || isSecretary, secretaries, ownerVip: owner?.vip };
}
