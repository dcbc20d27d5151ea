import { type FileType, Flag } from '../core/enums';
import type { UserBase } from './user';

type Person = Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'>;

/** A man's request to other members for a picture or a video. He pays for each one that he likes. */
export interface PersonalTaskRecord {
  id: number | string;
  context: string;
  content_type: FileType.Image | FileType.Video;
  /** Diamonds. */
  reward: number;
  /** How many pictures or videos the task takes. `complete_num` is how many it has taken. */
  num: number;
  complete_num: number;
  /** 1 if the signed-in member has sent a picture or video for this task. */
  user_submit_flag: Flag;
  shot: Flag;
  user?: Person;
}

/** With the reward `from`, `people` members can do a task, and one more for each `step` above that. */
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

/** What the signed-in member has done for tasks of other members. */
export interface PersonalTaskProgress {
  today_submit?: number;
  submit_limit?: number;
  total_reward?: number;
}

/** The tasks that one member has set for others. `progress` is that of the signed-in member. */
export interface PersonalTasks {
  list: PersonalTaskRecord[];
  progress?: PersonalTaskProgress;
  /** The diamonds that the owner of these tasks has paid as rewards. */
  total_send?: number;
}

/** Returns the task as it is after the signed-in member has sent a picture or video for it. */
export const submitted = (task: PersonalTaskRecord): PersonalTaskRecord => ({
  ...task,
  user_submit_flag: Flag.yes,
  complete_num: task.complete_num + 1,
});

/** Returns the tasks as they are after the signed-in member has sent a picture or video for one of them. */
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
  /** What the task's owner did with the picture or video: 0 nothing yet, 1 rewarded it, -1 rejected it. */
  like_flag: number;
}

export interface PersonalTaskReward {
  id: number | string;
  user: Person;
  reward: number;
}
