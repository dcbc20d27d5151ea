import type { ComponentType } from 'react';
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

export interface MessageItem {
  kind: ChatContentType;
  Item: ComponentType<ItemProps>;
}

/** The default export of a file in `items/`: it draws every message of that kind, in every chat. */
export const messageItem = <Kind extends ChatContentType>(
  kind: Kind,
  Item: ComponentType<ItemProps<Kind>>,
): MessageItem => ({ kind, Item: Item as unknown as MessageItem['Item'] });
