import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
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
  const { clubChatStore, userStore } = createStores();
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
    gotoRankListTab: (type) => ui.open('RankTab', { type }, 'RankTab'),
  };
}
