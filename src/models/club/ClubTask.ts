import type { FileType, Flag } from '../../core/enums';
import { sameId } from '../../core/sameId';
import { ClubTaskStatus } from './enums';

export interface ClubTask {
  id: number | string;
  content?: string;
  /** The kind of media that the task asks for. */
  content_type: FileType;
}

/** The task that a club's room shows today. */
export interface ClubTaskInfo {
  /** 0: the member has to answer the task. 2: he only sees it. Otherwise, no task is shown. */
  complation_status: number;
  /** `end_at` is in seconds, and 0 if there is no task. */
  task: ClubTask & { end_at: number };
}

/**
 * A new member of the club needn't answer its tasks until `protectionTime`. The service reported that at
 * `serverTime`. Both are in seconds.
 */
export interface TaskProtection {
  clubId?: string;
  protectionTime?: number;
  serverTime?: number;
}

export interface AdventureGame extends ClubTask {
  adventure_type: number;
  expiry_time?: number;
}

export interface PraiseUser {
  userId: string;
  /** How many likes this member gave. */
  num: number;
}

/** One like, as the service announces it. */
export interface Praise {
  event?: string | number;
  userId: string;
  diamonds: number;
}

/** The data sent with a picture or video that answers a club's daily task or an adventure card. */
export interface ClubTaskSubmit {
  task?: ClubTask;
  adventure_game?: AdventureGame;
  /** The id of the member who started the adventure and reviews the answer. */
  pid?: string;
  status?: ClubTaskStatus;
  file_id?: string;
  submit_id?: number | string;
  fileId?: string;
  /** True once the service has been told of the answer to an adventure. */
  noticeServer?: boolean;
  refuseUserId?: string;
  praise_diamonds?: number;
  praise_users?: PraiseUser[];
}

/** Adds likes to an answer. The member's own like also approves an answer that has no review yet. */
export function praised(answer: ClubTaskSubmit, likes: Praise[], self: string): ClubTaskSubmit {
  const { status, praise_users: before, praise_diamonds } = answer;
  const praise_users = Array.isArray(before) ? before.map((user) => ({ ...user })) : [];
  for (const { userId } of likes) {
    const known = praise_users.find((user) => sameId(user.userId, userId));
    if (known) known.num += 1;
    else praise_users.push({ userId, num: 1 });
  }
  const isReview = status === ClubTaskStatus.NoComment && likes.some(({ userId }) => sameId(userId, self));
  return {
    ...answer,
    status: isReview ? ClubTaskStatus.Good : status,
    praise_users,
    praise_diamonds: likes.reduce((sum, { diamonds }) => sum + diamonds, Number(praise_diamonds) || 0),
  };
}

/** Sent with a picture or video that a member submits for another member's personal task. */
export interface PersonalTaskSubmit {
  content_type?: FileType;
  context?: string;
  reward?: number;
  submitId: number | string;
  isReject: Flag;
  isLike: Flag;
}
