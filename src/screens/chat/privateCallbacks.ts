import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { ChatContentType } from '../../models/chat/enums';
import { dialogOf } from '../../services/overlay/dialogOf';
import type { Reservation } from '../party/form/partyForm';
import { askInChat } from './askInChat';
import type { ChatCallbacks } from './message/ChatCallbacks';
import { messageCallbacks } from './messageCallbacks';
import type { privateDeals } from './privateDeals';

/** What a private chat does when the member taps a message or something in it. */
export function privateCallbacks(deals: ReturnType<typeof privateDeals>): ChatCallbacks {
  return {
    ...messageCallbacks(createStores().privateChatStore, deals.lookAt),
    ...deals.callbacks,

    gotoMyTask: (userID) => ui.openAbove('MyTaskScreen', { isSelf: true, userID }),
    gotoCreateParty(chat) {
      if (chat.contentType === ChatContentType.System)
        ui.open('PartyStartScreen', { data: chat.content.data as Reservation | undefined });
    },
    joinWorldGame() {
      askInChat(dialogOf('GameUpgrades', 'GameUpgradesContent', 'iKnow'));
    },
  };
}
