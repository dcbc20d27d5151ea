import type { Chat } from '../../../models/chat/Chat';
import type { ChatContentType } from '../../../models/chat/enums';
import type { VoiceChain } from '../list/VoiceChain';
import type { ChatCallbacks } from './ChatCallbacks';

/** The member's own messages are at the right. */
export type Position = 'left' | 'right';

/** The props of every message component. `chatMsg` is immutable: a change brings a new object. */
export interface ItemProps<Kind extends ChatContentType = ChatContentType> {
  chatMsg: Extract<Chat, { contentType: Kind }>;
  position: Position;
  on: ChatCallbacks;
  /** True while this voice message is playing. */
  isPlaying: boolean;
  voices: VoiceChain;
}
