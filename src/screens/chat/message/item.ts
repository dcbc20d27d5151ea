import type { Chat } from '../../../models/chat/Chat';
import type { ChatContentType } from '../../../models/chat/enums';
import type { VoiceChain } from '../list/VoiceChain';
import type { ChatCallbacks } from './ChatCallbacks';

/** Own messages stand at the right. */
export type Position = 'left' | 'right';

/** What the drawing of a message receives. The record is never changed: a change brings a new one. */
export interface ItemProps<Kind extends ChatContentType = ChatContentType> {
  chatMsg: Extract<Chat, { contentType: Kind }>;
  position: Position;
  on: ChatCallbacks;
  /** This voice message is being heard. */
  isPlaying: boolean;
  voices: VoiceChain;
}
