import { type FileType, Flag } from '../core/enums';
import type { UserBase } from './user';

type Person = Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'>;

/** A picture or video that a man asks for. He pays for each proof that he likes. */
export interface PersonalTaskRecord {
  id: number | string;
  context: string;
  content_type: FileType.Image | FileType.Video;
  /** Diamonds. */
  reward: number;
  /** How many proofs the task takes. `complete_num` is how many it has taken. */
  num: number;
  complete_num: number;
  /** 1 if the reader has sent a proof. */
  user_submit_flag: Flag;
  shot: Flag;
  user?: Person;
}

/** With the reward `from`, a task takes `people` proofs, and one more for each `step` above that. */
const bands = [
  { from: 5000, people: 20, step: 250 },
  { from: 1000, people: 10, step: 400 },
  { from: 500, people: 5, step: Number.POSITIVE_INFINITY },
];
const fewest = 3;
const most = 40;

/** Returns how many members can do a task: the higher its reward, the more. */
export function peopleFor(reward: number): number {
  const band = bands.find(({ from }) => reward >= from);
  return band ? Math.min(most, band.people + Math.floor((reward - band.from) / band.step)) : fewest;
}

/** What the reader has done for tasks of other members. */
export interface PersonalTaskProgress {
  today_submit?: number;
  submit_limit?: number;
  total_reward?: number;
}

/** A member's tasks, as the reader sees them. */
export interface PersonalTasks {
  list: PersonalTaskRecord[];
  progress?: PersonalTaskProgress;
  /** The diamonds that the member has paid as rewards for these tasks. */
  total_send?: number;
}

/** Returns the task as it is after the reader has sent a proof. */
export const submitted = (task: PersonalTaskRecord): PersonalTaskRecord => ({
  ...task,
  user_submit_flag: Flag.yes,
  complete_num: task.complete_num + 1,
});

/** Returns the list of tasks as it is after the reader has sent a proof for one of them. */
export const afterSubmitting = <Tasks extends PersonalTasks>(
  tasks: Tasks,
  id: PersonalTaskRecord['id'],
): Tasks => ({
  ...tasks,
  list: tasks.list.map((task) => (task.id === id ? submitted(task) : task)),
  progress: { ...tasks.progress, today_submit: (tasks.progress?.today_submit ?? 0) + 1 },
});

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
  /** What the task's owner says of the proof: 0 nothing yet, 1 rewarded, -1 rejected. */
  like_flag: number;
}

export interface PersonalTaskReward {
  id: number | string;
  user: Person;
  reward: number;
}
