import type { Flag } from '../core/enums';

export interface Friend {
  user_id: string;
  nickname: string;
  avatar: string;
  vip: string;
  flag_top: Flag;
  flag_mask: Flag;
  /** 1 marks the service's own assistant, who can't be removed. */
  flag_assistant?: Flag;
}

export interface FriendGroup {
  /** The initial, "A" to "Z", or "#". */
  group: string;
  items: Friend[];
}

export interface FriendList {
  list: FriendGroup[];
}
