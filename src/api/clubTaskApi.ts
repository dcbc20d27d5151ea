import type { Flag } from '../core/enums';
import type { Chat } from '../models/chat';
import type { ClubTask, ClubTaskInfo } from '../models/club';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Balance, Id } from './types';

/** An answer to a club's task: its picture or video, which is uploaded already, and its chat message. */
export interface ClubTaskUpload {
  url: string;
  thumbnail?: string;
  duration?: number;
  task_id: Id;
  message_no: string;
  content: Chat;
}

class ClubTaskApi extends BaseApi {
  getClubTask = (club_id: Id) => this.get<ClubTaskInfo>('/club_task', { club_id });

  getTomorrowClubTask = (club_id: Id) =>
    this.get<Pick<ClubTask, 'content_type' | 'content'>>('/club_task/tomorrow', { club_id });

  /** The task is published the next day. */
  createPreClubTask = (club_id: Id, content_type: number, content: string) =>
    this.post(
      path`/club_task/pre?club_id=${club_id}`,
      { key: 'content', doneIf: ['Under Check'] },
      { club_id, content_type, content },
    );

  /** `task_ignore_flag`: 1 excuses the member from the club's daily task. */
  setClubTaskWhiteList = (club_id: Id, user_id: Id, task_ignore_flag: Flag) =>
    this.put('/club_task/white_list', 'idempotent', { club_id, user_id, task_ignore_flag });

  notifyClubTaskUpload = (body: ClubTaskUpload) =>
    this.post<{ file_id: string; submit_id: Id }>('/club_task/nofile', 'idempotent', body);

  /** `type`: 1 for an answer to a daily task, 2 for an answer to an adventure card. */
  praiseClubTask = (submit_id: Id, message_id: string, type: 1 | 2) =>
    this.post<Balance>('/club_task/like', 'caller checks', { submit_id, message_id, type });

  refuseClubTask = (submitId: Id) => this.put(path`/club_task/refuse/${submitId}`, 'idempotent');

  refuseClubAdvTask = (submit_id: Id, message_id: string) =>
    this.put('/club_adventure_game/video_reject', 'idempotent', { submit_id, message_id });
}

export const clubTaskApi = new ClubTaskApi();
