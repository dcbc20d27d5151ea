import type { ChatContents } from './content';
import type { ChatContentType, ChatStatus, ChatType, SocketStatus } from './enums';

interface Message {
  /** The message's id. Two accounts on one phone may each have a message with the same id. */
  id: string;
  /** The signed-in member who has this copy, or "world" for the world channel, which all accounts share. */
  owner: string;
  /** The id of the conversation: that of the other member, the club or the party, or "world". */
  target: string;
  type: ChatType;
  /** Who sent the message: a member's id, "system" or "anonymous". */
  sender: string;
  /** Milliseconds. */
  createTime: number;
  status?: ChatStatus;
  /**
   * The signed-in member is recalling the message, and the service hasn't confirmed that yet: others may
   * still see it.
   */
  isAskedBack?: boolean;
  /** The message's number in the world channel, which the service assigns. */
  socketPos?: number | null;
  socketStatus?: SocketStatus | null;
}

/** A message of one kind: `ChatOf<ChatContentType.Text>` has a text. */
export type ChatOf<Kind extends ChatContentType> = Message & {
  contentType: Kind;
  content: ChatContents[Kind];
};

/** One message of any conversation. `contentType` determines the type of `content`. */
export type Chat = { [Kind in ChatContentType]: ChatOf<Kind> }[ChatContentType];
