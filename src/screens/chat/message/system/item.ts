import type { ComponentType } from 'react';
import type { ChatSystemMsgType } from '../../../../models/chat/ChatSystemMsgType';
import type { ChatContentType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import type { ItemProps } from '../item';

export interface CardProps extends ItemProps<ChatContentType.System> {
  data: Payload;
}

/** The system messages that are shown as a card, not as a sentence. */
export type Cards = { [Kind in ChatSystemMsgType]?: ComponentType<CardProps> };
