import { type Flag, TouristAuthType } from '../core/enums';
import type { WorldWallMessageCenterDetail, WorldWallPost } from '../models/worldWall';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Balance, Id, Page } from './types';

export interface PostBody {
  user_id: string;
  context: string;
  city?: string | null;
  location?: string | null;
  file_num: number;
}

class WorldWallApi extends BaseApi {
  /** The response's `flag_moment_diamond` is 0 when the member's next post is free. */
  makeSureWorldWall = () => this.get<{ flag_moment_diamond: number }>('/world_moment/diamond');

  /** The post's files are uploaded afterwards, each with the new post's id. */
  createWorldWall = (body: PostBody) =>
    this.post<Balance & { id: string }>('/world_moment', 'caller checks', body);

  getNewestWorldWall = (time?: Id) =>
    this.get<Partial<Pick<WorldWallPost, 'id' | 'user'>> | null>('/world_moment/new', { time });

  getWorldWallList = (pos: number, limit: number, sync_time?: Id | null) =>
    this.get<Page<WorldWallPost>>('/world_moment', { pos, limit, sync_time }, { canCache: true });

  getWorldWallListWithUserId = (pos: number, limit: number, user_id: Id, sync_time?: Id | null) =>
    this.get<Page<WorldWallPost>>('/world_moment', { pos, limit, sync_time, user_id }, { canCache: true });

  /** `just_comments`: 1 for the comments alone. Rejects with status 404 when the post is gone. */
  getWorldWallMsgDetail = (id: Id, just_comments?: Flag) =>
    this.get<WorldWallPost>(path`/world_moment/${id}`, { just_comments });

  praiseMessage = (id: Id, num: number) =>
    this.post<Balance>(path`/world_moment/${id}/like`, 'caller checks', { id, num });

  /** `informed_user_id`: the member to whom the comment replies. */
  commentMessage = (id: Id, context: string, informed_user_id?: Id) =>
    this.post<{ id: string }>(
      path`/world_moment/${id}/comment`,
      'caller checks',
      { context, informed_user_id },
      { touristAuthType: TouristAuthType.Comment },
    );

  deleteMessage = (id: Id) => this.delete(path`/world_moment/${id}`, { doneIf: [404] });

  deleteComment = (id: Id) => this.delete(path`/world_moment/comment/${id}`, { doneIf: [404] });

  getWorldWallMessageCenterList = (pos: number, limit: number) =>
    this.get<{ list: WorldWallMessageCenterDetail[] }>('/world_moment/message', { pos, limit });
}

export const worldWallApi = new WorldWallApi();
