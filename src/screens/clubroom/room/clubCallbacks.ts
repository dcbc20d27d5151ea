import { clubApi } from '../../../api/clubApi';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ChatContentType } from '../../../models/chat/enums';
import type { ClubTask } from '../../../models/club/ClubTask';
import { PacketDetail } from '../../../services/wallet/PacketDetail';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';
import { messageCallbacks } from '../../chat/messageCallbacks';
import { openPacket } from '../../chat/openPacket';
import { openTaskOptions } from './dailyTask';
import type { Once } from './once';
import { startGame } from './truthOrDare';
import { verdicts } from './verdicts';

/** What a club room does about its messages. */
export function clubCallbacks(clubId: string, once: Once): ChatCallbacks {
  const { clubChatStore, userStore, renderStore } = createStores();
  return {
    ...messageCallbacks(clubChatStore),
    ...verdicts(once),

    async openPacket(chat) {
      if (chat.contentType === ChatContentType.Packet) await once(() => openPacket(chat, { clubId }));
    },
    openTaskOptions: (task) => openTaskOptions(clubId, task as ClubTask, once),
    joinWorldGame: () => once(() => startGame(clubId)),

    /** Mentions the sender in what is being written. */
    async longPressAvatar({ sender }) {
      const user = await userStore.getUser(sender).catch(() => undefined);
      if (user) eventConfig.emitChatIsTipedEvent('club', true, user);
    },

    gotoPacketDetail: (packetId) => PacketDetail.navigate(packetId),
    /** Who of the club has won in a draw. */
    showClubAnimalDialog: (handicapId, ofClub) =>
      once(async () => {
        renderStore.showLoading();
        const clubAnimalsGame = await clubApi
          .getGuessDaily(handicapId, ofClub, 0, 20)
          .catch(() => undefined)
          .finally(() => renderStore.hideLoading());
        if (clubAnimalsGame) await ui.show('clubAnimals', { clubAnimalsGame, handicapId, clubId: ofClub });
        else ui.toast(translate('yourNetworkIsNotStable'));
      }),
    gotoRankListTab: (type) => ui.open('RankTab', { type }, 'RankTab'),
  };
}
