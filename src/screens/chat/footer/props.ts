import type { Ref } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { FileType } from '../../../core/enums';
import type { Take } from '../../../stores/chat/Draft';

export type ChatKind = 'private' | 'club' | 'party' | 'world';

/** The panel that is open below the input row. */
export enum MoreBoxStatus {
  None = 0,
  Emoji = 1,
  MoreActions = 2,
}

/** The callbacks of a chat screen for its input bar, which sends nothing by itself. */
export interface ChatFooterProps {
  type: ChatKind;
  /** The id of the chat's receiver: a member, club or party. Each has a draft of its own. */
  target: string;
  /**
   * Called with the typed text, even if it is blank: the screen has to refuse that. Resolving to false leaves
   * the text in the field.
   */
  sendText: Take;
  sendAudioMsg: (path: string, seconds: number) => void;
  sendPicture?: (path: string, fileType: FileType, fileId?: string) => void;
  /** The paths of a video and its poster, and its duration in milliseconds. */
  sendVideo?: (video: [path: string, poster: string, duration: number]) => void;
  /** Called when "@" is typed. The chosen member arrives through `eventConfig.emitChatIsTipedEvent`. */
  selectTipMember?: () => void;
  /** Called when the member opens a panel, the keyboard or the talk button, not only for the "+" button. */
  moreButtonClick?: (panel: MoreBoxStatus) => void;
  onLayout?: (event: LayoutChangeEvent) => void;

  // Actions of the panel behind the "+" button. Each is shown only if the screen passes its callback.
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
