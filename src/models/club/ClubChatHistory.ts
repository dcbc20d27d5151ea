import type { Chat } from '../chat/Chat';
import type { ChatStatus } from '../chat/enums';
import type { ClubPacketStatus } from './enums';

/** One club conversation of the signed-in member. */
export interface ClubChatHistory {
  owner: string;
  clubId: string;
  clubName: string;
  /** The id of the member who created the club. `owner` is the signed-in member. */
  clubOwner: string;
  packetStatus?: ClubPacketStatus | null;
  unReadNum: number;
  /** Milliseconds. */
  updateTime: number;
  /** The number of unread messages that mention the member. */
  unReadTipNum?: number | null;
  isTip?: number | null;
  /** The last message of the conversation. It isn't a column of the table. */
  lastChat?: Chat;
  /**
   * Whether a message of the conversation has failed or is still being sent. It isn't a column of the table.
   */
  unsent?: ChatStatus.Loading | ChatStatus.Fail | null;
}
