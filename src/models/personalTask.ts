import type { FileType, Flag } from '../core/enums';
import type { UserBase } from './user';

type Person = Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'>;

/** What a man asks for, and pays for each proof that he likes. */
export interface PersonalTaskRecord {
  id: number | string;
  context: string;
  content_type: FileType.Image | FileType.Video;
  /** Diamonds. */
  reward: number;
  /** How many proofs the task takes, and has taken. */
  num: number;
  complete_num: number;
  /** 1 when the reader has sent one. */
  user_submit_flag: Flag;
  shot: Flag;
  user?: Person;
}

/** The reader's own counters. */
export interface PersonalTaskProgress {
  today_submit?: number;
  submit_limit?: number;
  total_reward?: number;
}

export interface PersonalTaskSubmission {
  id: number | string;
  user: Person;
  /** Seconds. */
  created_at: number;
  task: Pick<PersonalTaskRecord, 'context' | 'reward'>;
  file: {
    content_type: FileType.Image | FileType.Video;
    file_url: string;
    thumbnail_url?: string;
    width: number;
    height: number;
  };
  /** 0 waits for the host, 1 rewarded, -1 rejected. */
  like_flag: number;
}

export interface PersonalTaskReward {
  id: number | string;
  user: Person;
  reward: number;
}
