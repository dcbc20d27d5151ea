import { ClubMemberType } from '../../models/club/enums';

const roles: Record<number, 'owner' | 'secretary' | undefined> = {
  [ClubMemberType.Owner]: 'owner',
  [ClubMemberType.Secretary]: 'secretary',
};

export const ClubUtil = {
  /** The tag on a member's picture; most have none. */
  changeAvatarTypeByMemberType: (type: number | string | undefined) => roles[Number(type)],
};
