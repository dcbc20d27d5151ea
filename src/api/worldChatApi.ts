import type { SocketStatus } from '../models/chat';
import { BaseApi } from './BaseApi';

class WorldChatApi extends BaseApi {
  /** `pos`: the message's place in the channel. */
  report = (pos: number) => this.post('/worldchat/report', 'idempotent', { pos });

  /** The messages whose status has changed since `request_time`, in seconds. */
  getUpdatedMsg = (request_time: number | string) =>
    this.get<{ list: { pos: number; status: SocketStatus }[] }>('/worldchat/updatedmsg', { request_time });
}

export const worldChatApi = new WorldChatApi();
