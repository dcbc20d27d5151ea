import { Gender, type UserInfo } from '../../models/user';

interface Shown {
  isNew: boolean;
  /** 0: no badge. */
  vip: number;
  isVerified: boolean;
}

/** What stands beside a name. To others, a new woman is new and nothing else; only women are verified. */
export function badgesOf(user: Partial<UserInfo>, isOwn: boolean): Shown {
  const isWoman = user.gender === Gender.woman;
  const isNew = Boolean(Number(user.is_new)) && !isOwn && isWoman;
  return {
    isNew,
    vip: isOwn || (user.gender != null && !isNew) ? (user.vip ?? 0) : 0,
    isVerified: isWoman && (isOwn || user.certify_video !== null),
  };
}
