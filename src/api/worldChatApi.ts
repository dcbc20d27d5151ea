import type { SocketStatus } from '../models/chat';
import { BaseApi } from './BaseApi';

class WorldChatApi extends BaseApi {
  /** Names a message by its place in the channel. */
  report = (pos: number) => this.post('/worldchat/report', 'counts once', { pos });

  /** What has changed since then; seconds. */
  getUpdatedMsg = (request_time: number | string) =>
    this.get<{ list: { pos: number; status: SocketStatus }[] }>('/worldchat/updatedmsg', { request_time });
}

export const worldChatApi = new WorldChatApi();
