import { Gender, type UserInfo } from '../../models/user';

interface Shown {
  isNew: boolean;
  /** 0: no badge. */
  vip: number;
  isVerified: boolean;
}

/**
 * Returns the badges beside a member's name. Others see only the "new" badge of a new woman. Only women are
 * verified.
 */
export function badgesOf(user: Partial<UserInfo>, isOwn: boolean): Shown {
  const isWoman = user.gender === Gender.woman;
  const isNew = Boolean(Number(user.is_new)) && !isOwn && isWoman;
  return {
    isNew,
    vip: isOwn || (user.gender != null && !isNew) ? (user.vip ?? 0) : 0,
    isVerified: isWoman && (isOwn || user.certify_video !== null),
  };
}
