import type { Flag } from '../../core/enums';
import type { Chat } from './Chat';
import type { ChatStatus, ChatType } from './enums';

/** One row of the Messages tab: a private or a party conversation of the signed-in member. */
export interface PrivateChatHistory {
  owner: string;
  /** The id of the other member, or of the party. */
  target: string;
  type: ChatType.Private | ChatType.Party;
  isTop: Flag;
  /** The time by which pinned rows are sorted, in milliseconds. */
  topTime: number;
  /** The time by which conversations that aren't pinned are sorted, in milliseconds. */
  chatTime: number;
  unReadNum: number;
  unWrapGiftNum: number;
  /** The number of unread messages that mention the member. */
  unReadTipNum: number;
  lastChat: Chat | null;
  /**
   * Whether a message of the conversation has failed or is still being sent. It isn't a column of the table.
   */
  unsent?: ChatStatus.Loading | ChatStatus.Fail | null;
}
