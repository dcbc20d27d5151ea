import { animalsGameApi } from '../../api/animalsGameApi';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { type Chat, ChatContentType, SocketStatus } from '../../models/chat';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { chatService } from '../../services/chat/chatService';
import { PacketDetail } from '../../services/wallet/PacketDetail';
import { askInChat } from '../chat/askInChat';
import type { ChatCallbacks } from '../chat/message/ChatCallbacks';
import { showActions } from '../chat/messageActions';
import { openPacket } from '../chat/openPacket';
import { answerQuestionnaire } from './answerQuestionnaire';

async function report({ socketPos }: Chat): Promise<void> {
  const confirmed = await askInChat({
    type: 2,
    title: translate('reportMsgModalTitle'),
    content: translate('reportMsgModalContent'),
    btnString: translate('reportMsgModalConfirmBtnText'),
    cancelString: translate('cancel'),
  });
  if (!confirmed) return;
  try {
    await chatService.reportMsg({ pos: socketPos! });
    ui.toast(translate('reportSuccessfully'), 'success');
  } catch {
    // Nothing was reported: the member may try again.
  }
}

function actionsFor(chat: Chat) {
  const { worldChatStore, selfStore } = createStores();
  const actions = chatBaseUtil.buildBaseChatActionList(worldChatStore, chat);
  const isOthers = chat.sender !== selfStore.userInfo?.id;
  if (isOthers && chat.socketPos && chat.socketStatus !== SocketStatus.Delete)
    actions.push({ operationName: translate('report'), operate: () => report(chat) });
  return actions;
}

/** What the world channel does about its messages. */
export function worldCallbacks(): ChatCallbacks {
  const { worldChatStore: store, selfStore, userStore, worldActivityStore } = createStores();
  const opened = Date.now();
  const open = (page: string, params?: object, key = page) => ui.open(page, params, key);
  const tellUpdate = (content: TextKey = 'GameUpgradesContent') =>
    askInChat({
      type: 1,
      title: translate('GameUpgrades'),
      content: translate(content),
      btnString: translate('iKnow'),
    });
  /** The game of animals is closed now and then. */
  async function openAnimals(page: string, params?: object) {
    const answer = await animalsGameApi.getAnimalsGameSwitch().catch(() => undefined);
    if (answer?.is_off === 1) await tellUpdate('updatingNoOk');
    else if (answer) open(page, params);
  }

  return {
    async resendMsg(chat) {
      const confirmed = await askInChat({
        type: 2,
        title: translate('resendMessage'),
        content: translate('areYouSureToResendTheMessage'),
        btnString: translate('yes'),
        cancelString: translate('no'),
      });
      if (confirmed) await chatBaseService.resend(store, chat);
    },
    longPressChatMgs: (chat, node) => showActions(node, chat, actionsFor(chat)),
    longPressTranslate: (chat, node) =>
      showActions(node, chat, chatBaseUtil.buildTranslateActionList(store, chat)),
    async longPressAvatar({ sender }) {
      const user = await userStore.getUser(sender);
      if (user) eventConfig.emitChatIsTipedEvent('world', true, user);
    },
    openPacket(chat) {
      if (chat.contentType === ChatContentType.Packet) openPacket(chat, {});
    },

    gotoHomeDetail: (userID) => open('HomePage', { userID }, `HomePage${userID}_${opened}`),
    gotoPacketDetail: (packetId) => void PacketDetail.navigate(packetId),
    gotoClubDetail: (clubID) => open('ClubDetailScreen', { clubID }, `ClubDetailScreen${clubID}_${opened}`),
    gotoPartyDetail: (partyId) => open('PartyDetailScreen', { partyId }, `PartyDetailScreen${partyId}`),
    gotoMyTask: (userID) =>
      open(
        'MyTaskScreen',
        { userID, isSelf: userID === selfStore.userInfo?.id },
        `MyTaskScreen${userID}${opened}`,
      ),
    joinWorldGame: () => void tellUpdate(),
    gotoCompetitionDetail: () =>
      open('WorldActivityScreen', { competitionInfo: worldActivityStore.competitionInfo }),
    gotoCompetitionSubmitDetail: (submit_id) => open('ActivityDetailScreen', { submit_id }),
    goAnimalGamePage: () => void openAnimals('AnimalsGameMainScreen'),
    goAnimalGameDaily: (id, winString) =>
      void openAnimals('AnimalsGameDailyScreen', { id, isFromWorld: true, winString }),
    goWorldQuestionDetail: answerQuestionnaire,
  };
}
