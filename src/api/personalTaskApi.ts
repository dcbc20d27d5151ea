import type { FileType, Flag } from '../core/enums';
import type {
  PersonalTaskProgress,
  PersonalTaskRecord,
  PersonalTaskReward,
  PersonalTaskSubmission,
  PersonalTasks,
} from '../models/personalTask';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Id, Page } from './types';

/** The red packet in which a reward arrives. */
export interface RewardPacket {
  id: Id;
  memo: string;
  total_num: number;
  total_money: number;
}

/**
 * Later pages are requested with `sync_time`, the time of the first page in seconds: the service then returns
 * them from the list as it was at that time.
 */
class PersonalTaskApi extends BaseApi {
  getPersonalTask = (userId: Id) => this.get<PersonalTasks>(path`/users/${userId}/personal_task`);

  getTaskCenterList = (pos: number, limit: number, sync_time?: number) =>
    this.get<{ list: PersonalTaskRecord[]; progress?: PersonalTaskProgress }>(
      '/personal_task',
      { pos, limit, sync_time },
      { canCache: true },
    );

  getRewardList = (pos: number, limit: number, sync_time?: number) =>
    this.get<Page<PersonalTaskReward>>('/personal_task/rewards', { pos, limit, sync_time });

  getSubmitHistoryList = (pos: number, limit: number, sync_time?: number) =>
    this.get<Page<PersonalTaskSubmission>>('/personal_task/submit_history', { pos, limit, sync_time });

  /** The response's `check_flag` is 1 if the change takes effect the next day. */
  modPersonalTask = (
    taskId: Id,
    context: string,
    content_type: FileType.Image | FileType.Video,
    reward: number,
    shot: Flag,
  ) =>
    this.put<{ check_flag: Flag }>(path`/personal_task/${taskId}`, 'idempotent', {
      context,
      content_type,
      reward,
      shot,
    });

  /** Succeeds while the task can be done. */
  getTaskAvailable = (task_id: Id) => this.post('/personal_task/presubmit', 'idempotent', { task_id });

  submitTask = (task_id: Id, file_id: string) =>
    this.post(
      '/personal_task/submit',
      { key: 'task_id', doneIf: ['Submit Already Exists'] },
      { task_id, file_id },
    );

  /** Rewards an answer. `flag_world_system_socket`: 1 announces that in the world channel, -1 doesn't. */
  like = (submit_id: Id, flag_world_system_socket?: 1 | -1, message_no?: string) =>
    this.post<{ friend_flag: Flag; packet: RewardPacket }>('/personal_task/like', 'caller checks', {
      submit_id,
      flag_world_system_socket,
      message_no,
    });

  reject = (submit_id: Id) => this.post('/personal_task/reject', 'idempotent', { submit_id });
}

export const personalTaskApi = new PersonalTaskApi();
