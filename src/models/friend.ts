import type { Flag } from '../core/enums';

export interface Friend {
  user_id: string;
  nickname: string;
  avatar: string;
  vip: number;
  /** 1 when the member has muted the friend. */
  flag_mask: Flag;
  /** 1 when the conversation is pinned. */
  flag_top: Flag;
  /** 1 marks the service's own assistant, whom nobody can remove. */
  flag_assistant?: Flag;
}

export interface FriendGroup {
  /** The initial of the friends in this group: "A" to "Z", or "#" for all others. */
  group: string;
  items: Friend[];
}

/** The member's friends by the initials of their nicknames. */
export interface FriendList {
  list: FriendGroup[];
}
