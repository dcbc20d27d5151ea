import type { Flag } from '../core/enums';
import type { Gender, UserInfo } from '../models/user';
import { BaseApi } from './BaseApi';

/** A card of the home feed. */
export interface StrangerInfo
  extends Pick<
    UserInfo,
    'nickname' | 'avatar' | 'vip' | 'city' | 'flag_address' | 'zodiac' | 'certify_video'
  > {
  user_id: string;
  /** Empty when the member's age isn't shown. */
  age: string;
  gender: Gender;
  is_new: boolean;
  friend_flag: Flag;
  /** 1 online, 2 offline since `offline_at`, "YYYY-MM-DD HH:mm:ss". */
  flag_online?: number;
  offline_at?: string;
  /** -1 hides whether the member is online. */
  flag_invisible?: number;
}

const isNumber = (time: unknown) => time !== '' && time != null && !Number.isNaN(Number(time));

type Cards = { list: StrangerInfo[] };

class GirlApi extends BaseApi {
  getGirls = (
    type: number,
    pos: number,
    limit: number,
    time?: number | string | null,
    gender?: string | null,
  ) =>
    this.get<Cards>(
      '/strangers',
      { type, limit, pos, gender: gender || undefined, time: isNumber(time) ? time : undefined },
      { canCache: true },
    );

  /** Returns the first page of the home feed from the cache. */
  getStoredGirls = (type: number, limit: number, gender?: string | null) =>
    this.cached<Cards>('/strangers', { type, limit, pos: 0, gender: gender || undefined });

  /** `flag_new` is 1 if a new member has registered since `time`. */
  hasNewGirl = (time: number | string, gender?: string | null) =>
    this.get<{ flag_new: Flag }>('/strangers/new', { time, gender: gender || undefined });
}

export const girlApi = new GirlApi();
