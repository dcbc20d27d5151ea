import { type Flag, TouristAuthType } from '../core/enums';
import type { FriendList } from '../models/friend';
import type { Gift, GiftBoxLevel } from '../models/gift';
import type { UserInfo } from '../models/user';
import { BaseApi } from './BaseApi';
import { path } from './path';
import type { Id } from './types';

export interface FriendRequestRecord {
  id: Id;
  /** The state of the friend request: 0 waiting, 1 accepted, -1 refused, -2 expired. */
  status: number;
  apply_content: string;
  gift: Pick<Gift, 'id' | 'image' | 'number'>;
  user: Pick<
    UserInfo,
    'nickname' | 'avatar' | 'vip' | 'is_new' | 'age' | 'city' | 'flag_address' | 'zodiac'
  > & {
    user_id: string;
  };
}

export interface GiftBody {
  gift_id: Id;
  receiver_id: Id;
  num: number;
  /** Despite its name, 0 for a private gift, which doesn't count for the rankings, and 1 for others. */
  private_flag: Flag;
  /** 1 when the gift comes with a friend request, whose text is `apply_content`. */
  flag_apply?: Flag;
  apply_content?: string;
  client_uuid?: string;
}

interface VideoGiftBody {
  gift_id: Id;
  receiver_id: Id;
  num: number;
  sessionId: string;
  private_flag: Flag;
  /** Set when the same gift is sent again during a call: the id that the service gave the first one. */
  gift_packet_id?: Id;
}

class FriendApi extends BaseApi {
  getFriendList = () => this.get<FriendList>('/friends');

  getFriendRequestList = (pos: number, limit: number) =>
    this.get<{ list: FriendRequestRecord[] }>('/friends/apply', { pos, limit });

  /** `result`: 1 accepts, -1 refuses. Whoever accepts also receives the gifts of the request. */
  handleFriendRequest = (body: { id: Id; result: 1 | -1 }) =>
    this.put<{ user_id: string; gifts: Gift[] }>('/friends/apply', 'idempotent', body);

  setFriendTop = (user_id: Id, action: Flag) => this.put('/friends/top', 'idempotent', { user_id, action });

  setFriendMask = (user_id: Id, action: Flag) => this.put('/friends/mask', 'idempotent', { user_id, action });

  deleteFriend = (user_id: Id) => this.delete('/friends', { doneIf: [403] }, { user_id });

  sendGift = (body: GiftBody) =>
    this.post<{ account: number; gift_record_id: Id; gift_level: GiftBoxLevel }>(
      '/gifts/send2',
      'caller checks',
      body,
      {
        touristAuthType: TouristAuthType.Friend,
      },
    );

  openGift = (recordId: Id) =>
    this.put<{ gift: Pick<Gift, 'id' | 'image' | 'number'>; total_ticket: number }>(
      path`/gifts/record/${recordId}`,
      'idempotent',
    );

  sendVideoGift = (body: VideoGiftBody) =>
    this.post<{ account: number; packet_num: number; gift_packet_id: Id; flag_video: Flag }>(
      '/gifts/video',
      'caller checks',
      body,
    );
}

export const friendApi = new FriendApi();
