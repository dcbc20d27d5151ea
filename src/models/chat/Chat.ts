import type { ChatContents } from './content';
import type { ChatContentType, ChatStatus, ChatType, SocketStatus } from './enums';

interface Message {
  /** Unique together with `owner`. */
  id: string;
  /** Whose copy this is; "world" for the world channel, which every account on the phone shares. */
  owner: string;
  /** The conversation: the other member, the club, the party, or "world". */
  target: string;
  type: ChatType;
  /** A member, "system" or "anonymous". */
  sender: string;
  /** Milliseconds. */
  createTime: number;
  status?: ChatStatus;
  /**
   * The sender has asked to recall the message, and the service hasn't responded yet: others may still see
   * it, or not.
   */
  isAskedBack?: boolean;
  /** The place in the world channel. */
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
