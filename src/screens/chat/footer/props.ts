import type { Ref } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { FileType } from '../../../core/enums';
import type { Take } from './Draft';

export type ChatKind = 'private' | 'club' | 'party' | 'world';

/** What opens below the row. Screens are told by these numbers. */
export enum MoreBoxStatus {
  None = 0,
  Emoji = 1,
  MoreActions = 2,
}

/** What a chat screen does about all that comes out of its input bar, which sends nothing by itself. */
export interface ChatFooterProps {
  type: ChatKind;
  /** Whom it goes to. What was begun for them waits in the field. */
  target: string;
  /** Also with blanks only: to refuse them is for the screen. False leaves the text in the field. */
  sendText: Take;
  sendAudioMsg: (path: string, seconds: number) => void;
  sendPicture?: (path: string, fileType: FileType, fileId?: string) => void;
  /** Film, poster and length in milliseconds. */
  sendVideo?: (video: [path: string, poster: string, duration: number]) => void;
  /** A single "@" was typed; `eventConfig.emitChatIsTipedEvent` brings the member who was chosen. */
  selectTipMember?: () => void;
  moreButtonClick?: (panel: MoreBoxStatus) => void;
  onLayout?: (event: LayoutChangeEvent) => void;

  // What the more-panel offers: each only while the screen has an answer.
  selectGift?: () => void;
  sendWebRtc?: () => void;
  sendPacket?: () => void;
  clickBJC?: () => void;
  showSendParty?: boolean;
  sendParty?: () => void;
  worldQuestion?: () => void;

  ref?: Ref<ChatFooterHandle>;
}

export interface ChatFooterHandle {
  closeMoreMenuAndKeyboard(): void;
}
