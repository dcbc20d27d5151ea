import type { Flag } from '../core/enums';
import type { UserBase } from './user';

/** The leader of the competition, who defends the first place after the regular stage. */
export interface CompetitionMaster {
  user_id: string;
  nickname: string;
  avatar: string;
  submit_id: number | string;
  /** Seconds. */
  end_time: number;
}

export enum CompetitionStatus {
  Over = -1,
  None = 0,
  Open = 1,
}

/** The current video competition. */
export interface CompetitionInfo {
  id: number | string;
  status?: CompetitionStatus;
  /** A text in which "<br>" breaks a line. */
  description: string;
  banner_url: string;
  cover_url: string;
  /** Seconds. */
  end_time: number;
  /** The member's own entry: 0 none, -1 rejected, 1 or 2 taking part. */
  my_submit_status: number;
  master?: CompetitionMaster | null;
  created_at?: number;
  /** When the phone last loaded the competition, in milliseconds. */
  updateTime?: number;
}

export interface CompetitionRankingRow {
  submit_id: number | string;
  /** The entry's place in the ranking, from 1. */
  ranking: number;
  like_num: number;
  /** 1 when the entry's video is new since the signed-in member last saw the ranking. */
  flag_update?: Flag;
  user?: UserBase;
}

export interface CompetitionEntry {
  submit_id: number | string;
  ranking: number;
  like_num: number;
  /** The number of likes of the leading entry. */
  max_like_num: number;
  /** The entry can be shared if this is 1 or 2. */
  check_status: number;
  /** Seconds. */
  created_at: number;
  file: { file_id: string; file_url: string; thumbnail_url: string };
  user: UserBase;
}

export interface CompetitionLikerRow {
  ranking: number;
  like_num: number;
  /** 1 if the name of the member is hidden. */
  mask_flag: Flag;
  /** `id` is 0 for somebody who liked through WeChat, and null for a member who stays anonymous. */
  user: Pick<UserBase, 'nickname' | 'avatar'> & { id: number | string | null };
}
