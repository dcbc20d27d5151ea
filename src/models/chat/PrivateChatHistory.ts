import type { Flag } from '../../core/enums';
import type { Chat } from './Chat';
import type { ChatStatus, ChatType } from './enums';

/** One row of the Messages tab: a private or a party conversation of the signed-in member. */
export interface PrivateChatHistory {
  owner: string;
  /** The other member, or the party. */
  target: string;
  type: ChatType.Private | ChatType.Party;
  isTop: Flag;
  /** The time by which pinned rows are sorted, in milliseconds. */
  topTime: number;
  /** The time by which the other rows are sorted, in milliseconds. */
  chatTime: number;
  unReadNum: number;
  unWrapGiftNum: number;
  /** Unread messages that mention the member. */
  unReadTipNum: number;
  lastChat: Chat | null;
  /** Whether a message has failed or is still being sent. Read together with the row; not a column. */
  unsent?: ChatStatus.Loading | ChatStatus.Fail | null;
}
