import type { View } from 'react-native';
import type { Ways } from '../../../services/chat/display/notices/line';
import type { ShownChat } from '../../../stores/chat/timeMarks';

/**
 * What a chat screen does about its messages. The list hands this record to every row as it is, so it must stay the
 * same object for as long as the screen stands. A gesture for which the screen offers nothing does nothing.
 */
export interface ChatCallbacks extends Ways {
  resendMsg(chat: ShownChat): void;
  /** `node` is what was pressed: the bubble of actions stands beside it. */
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
  /** A draw of the animals, and what won. */
  goAnimalGameDaily?(id: string | number): void;
  showClubAnimalDialog?(drawId: string | number, clubId: string | number): void;
}
