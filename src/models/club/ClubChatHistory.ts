import type { Chat } from '../chat/Chat';
import type { ChatStatus } from '../chat/enums';
import type { ClubPacketStatus } from './enums';

/** One club conversation of the signed-in member. */
export interface ClubChatHistory {
  owner: string;
  clubId: string;
  clubName: string;
  /** Who created the club; the same as `owner` for an own club. */
  clubOwner: string;
  packetStatus?: ClubPacketStatus | null;
  unReadNum: number;
  /** Milliseconds. */
  updateTime: number;
  /** Unread messages that mention the member. */
  unReadTipNum?: number | null;
  isTip?: number | null;
  /** The last message, which is read together with the row. It isn't a column. */
  lastChat?: Chat;
  /** Whether a message has failed or is still being sent. Read together with the row; not a column. */
  unsent?: ChatStatus.Loading | ChatStatus.Fail | null;
}
