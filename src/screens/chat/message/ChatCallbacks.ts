import type { View } from 'react-native';
import type { ShownChat } from '../../../models/chat/timeMarks';
import type { LinkHandlers } from '../../../services/chat/display/notices/line';

/**
 * The callbacks of a chat screen for its messages. The list passes this object to every row, so it must stay
 * the same object while the screen is mounted. A gesture whose callback is missing does nothing.
 */
export interface ChatCallbacks extends LinkHandlers {
  resendMsg(chat: ShownChat): void;
  /** `node` is the pressed view: the bubble of actions opens beside it. */
  longPressChatMgs?(chat: ShownChat, node: View): void;
  longPressTranslate?(chat: ShownChat, node: View): void;
  longPressAvatar?(chat: ShownChat): void;

  previewImages?(chat: ShownChat): void;
  previewVideo?(chat: ShownChat): void;
  openGift?(chat: ShownChat): void;
  openPacket?(chat: ShownChat): void;
  sendWebRtc?(chat: ShownChat): void;

  praiseP2PTask?(chat: ShownChat): void;
  rejectP2PTask?(chat: ShownChat): void;
  praiseClubTask?(chat: ShownChat): void;
  rejectClubTask?(chat: ShownChat): void;
  praiseClubAdvTask?(chat: ShownChat): void;
  rejectClubAdvTask?(chat: ShownChat): void;

  gotoMyTask?(userId: string): void;
  gotoCreateParty?(chat: ShownChat): void;
  joinWorldGame?(gameId: string | number, nickname?: string): void;
  goAnimalGamePage?(): void;
  /** Opens the result of a draw in the animal game. */
  goAnimalGameDaily?(id: string | number): void;
  showClubAnimalDialog?(drawId: string | number, clubId: string | number): void;
}
