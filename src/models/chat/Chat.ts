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
  /** Its sender takes it back, and nobody has answered yet: the others may read it, or no longer. */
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

/** One message of any conversation. Looking at `contentType` tells what `content` holds. */
export type Chat = { [Kind in ChatContentType]: ChatOf<Kind> }[ChatContentType];
