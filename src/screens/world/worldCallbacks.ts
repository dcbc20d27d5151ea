import { animalsGameApi } from '../../api/animalsGameApi';
import { isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { type Chat, SocketStatus } from '../../models/chat';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { chatService } from '../../services/chat/chatService';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLateLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { isMe } from '../../services/user/isMe';
import type { Once } from '../../utils/oneAtATime';
import { askInChat, confirmInChat } from '../chat/askInChat';
import type { ChatCallbacks } from '../chat/message/ChatCallbacks';
import { showActions } from '../chat/messageActions';
import { mentionIn, messageCallbacks } from '../chat/messageCallbacks';
import { packetCallbacks } from '../chat/openPacket';
import { answerQuestionnaire } from './answerQuestionnaire';
import { paidMessages } from './paidMessages';

async function report({ socketPos }: Chat): Promise<void> {
  if (!(await confirmInChat('reportMsgModalTitle', 'reportMsgModalContent', 'reportMsgModalConfirmBtnText')))
    return;
  try {
    await chatService.reportMsg({ pos: socketPos! });
    ui.toast(translate('reportSuccessfully'), 'success');
  } catch (failure) {
    tellRefusal(failure);
  }
}

function actionsFor(chat: Chat, once: Once) {
  const { worldChatStore } = createStores();
  const actions = chatBaseUtil.buildBaseChatActionList(worldChatStore, chat);
  const isOthers = !isMe(chat.sender);
  if (isOthers && chat.socketPos && chat.socketStatus !== SocketStatus.Delete)
    actions.push({ operationName: translate('report'), operate: () => once(() => report(chat)) });
  return actions;
}

/** The message callbacks of the world channel. */
export function worldCallbacks(once: Once): ChatCallbacks {
  const { worldChatStore } = createStores();
  const tellUpdate = (content: TextKey = 'GameUpgradesContent') =>
    askInChat(dialogOf('GameUpgrades', content, 'iKnow'));
  /** Opens the animal game, unless it is temporarily closed. */
  async function openAnimals(open: () => void) {
    const isHere = pageInFront();
    try {
      const { is_off } = await underLateLoading(() => animalsGameApi.getAnimalsGameSwitch());
      if (isHere()) await (isYes(is_off) ? tellUpdate('updatingNoOk') : open());
    } catch (failure) {
      tellRefusal(failure);
    }
  }

  return {
    ...messageCallbacks(worldChatStore),
    ...packetCallbacks({}),
    resendMsg: paidMessages.resend,
    longPressChatMgs: (chat, node) => showActions(node, chat, actionsFor(chat, once)),
    longPressAvatar: mentionIn('world'),
    gotoClubDetail: (clubID) => ui.openAbove('ClubDetailScreen', { clubID }),
    gotoMyTask: (userID) => ui.openAbove('MyTaskScreen', { userID, isSelf: isMe(userID) }),
    joinWorldGame: () => void tellUpdate(),
    gotoCompetitionDetail: () => ui.open('WorldActivityScreen'),
    gotoCompetitionSubmitDetail: (submit_id) => ui.open('ActivityDetailScreen', { submit_id }),
    goAnimalGamePage: () => once(() => openAnimals(() => ui.open('AnimalsGameMainScreen'))),
    goAnimalGameDaily: (id) =>
      once(() => openAnimals(() => ui.open('AnimalsGameDailyScreen', { id, isFromWorld: true }))),
    goWorldQuestionDetail: (id) => once(() => answerQuestionnaire(id)),
  };
}
