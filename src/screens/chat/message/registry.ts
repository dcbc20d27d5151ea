import type { ComponentType } from 'react';
import type { Chat } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';
import { AudioMessageItem } from '../items/Audio';
import { GiftMessageItem } from '../items/Gift';
import { ImageMessageItem } from '../items/Image';
import { PacketMessageItem } from '../items/Packet';
import { RecallNotice } from '../items/Recall';
import { TextMessageItem } from '../items/Text';
import { VideoMessageItem } from '../items/Video';
import { VideoCallMessageItem } from '../items/VideoCallClose';
import type { ItemProps } from './item';
import { SystemMessageItem } from './system/SystemMessageItem';

/** The component for each type of message, in every chat. */
const items: { [Kind in ChatContentType]: ComponentType<ItemProps<Kind>> } = {
  [ChatContentType.Audio]: AudioMessageItem,
  [ChatContentType.Gift]: GiftMessageItem,
  [ChatContentType.Image]: ImageMessageItem,
  [ChatContentType.Packet]: PacketMessageItem,
  [ChatContentType.Recall]: RecallNotice,
  [ChatContentType.Text]: TextMessageItem,
  [ChatContentType.Video]: VideoMessageItem,
  [ChatContentType.VideoCallClose]: VideoCallMessageItem,
  [ChatContentType.System]: SystemMessageItem,
};

/** Returns the component for a message; `undefined` for types that only newer versions of the app know. */
export const itemFor = (chat: Chat) => items[chat.contentType] as ComponentType<ItemProps> | undefined;
