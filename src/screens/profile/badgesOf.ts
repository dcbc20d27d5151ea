import { Gender, type UserInfo } from '../../models/user';

interface Shown {
  isNew: boolean;
  /** The VIP grade on the badge; 0 means no badge. */
  vip: number;
  isVerified: boolean;
}

/**
 * Returns the badges beside a member's name. To other members, a new woman's "new" badge replaces that of her
 * VIP grade. Only women are verified.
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
