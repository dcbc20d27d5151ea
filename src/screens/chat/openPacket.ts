import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui, type Views } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { ChatOf } from '../../models/chat/Chat';
import { type ChatContentType, ChatType, PackType } from '../../models/chat/enums';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { chatService } from '../../services/chat/chatService';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { PacketDetail } from '../../services/wallet/PacketDetail';
import { askInChat } from './askInChat';

type Packet = ChatOf<ChatContentType.Packet>;
/** The conversation that the packet lies in; none for the world channel. */
type Place = Pick<Views['openPacket'], 'clubId' | 'partyId' | 'privateUserId'>;

const opened = Date.now();

/** What came of a packet: the answers of a questionnaire, or who has which share. */
function showResult({ target, content }: Packet, userId: string): void {
  if (content.type !== PackType.Match) {
    PacketDetail.navigate(content.packId!);
    return;
  }
  const { questionId: questionnaireId, money: matchPacketNumber } = content;
  const key = `WorldQuestionResultDetailScreen${userId}_${opened}${target}`;
  ui.open('WorldQuestionResultDetailScreen', { questionnaireId, userId, matchPacketNumber }, key);
}

const tellFrozen = () =>
  askInChat({
    type: 1,
    title: translate('clubIsFrozen'),
    content: translate('allFunctionsOfTheClubAreBeenFrozen'),
    btnString: translate('onlyConfirm'),
  });
const tellFirstDay = () =>
  askInChat({
    type: 1,
    title: translate('temporaryAcceptanceFailure'),
    content: translate('newClubMemberCanOpenDaily'),
    btnString: translate('sure'),
  });

const tellToSignIn = () =>
  askInChat({
    type: 1,
    title: translate('pleaseSignIn'),
    content: translate('doNotSignIn'),
    btnString: translate('iKnow'),
  });

/** The club may have been frozen, or the member turned out to be new, only when the packet was opened. */
export function tellClubRefusal(result?: { errorMessage?: string }): void {
  if (result?.errorMessage === 'Club Banned') tellFrozen();
  if (result?.errorMessage === 'First Day Limit') tellFirstDay();
  if (result?.errorMessage === 'No Signin At The Party') tellToSignIn();
}

/** A touch on a packet. The service says whether it can be opened before the member sees the button. */
export async function openPacket(chat: Packet, place: Place): Promise<void> {
  const { appStore, selfStore, renderStore } = createStores();
  const { content, sender } = chat;
  const self = selfStore.userInfo!.id;
  const inWorld = chat.type === ChatType.World;
  // About own packets of the world channel, and most of a club's, the service says what it says about others'.
  if (sender === self && !inWorld && (!place.clubId || content.type === PackType.Everyday)) {
    showResult(chat, chat.target);
    return chatBaseUtil.handlePacketBrief(chat);
  }
  if (!appStore.isConnect) return ui.toast(translate('outTimeContent'));

  const show = (state: Partial<Views['openPacket']> = {}) => {
    eventConfig.emitStopAudioByForeceEvent();
    ui.hideKeyboard();
    ui.show('openPacket', {
      ...content,
      ...place,
      senderId: sender,
      hasReceivedOver: false,
      hasOutTime: false,
      dismissCallback: tellClubRefusal,
      ...state,
    });
  };
  const refusals: Refusals = {
    'Can Not Receive Own Packet': 'notReceiveOwnPacket',
    'Club Owner Limit': () => showResult(chat, self),
    'Has Received Packet': () => showResult(chat, self),
    'Club Banned': tellFrozen,
    'First Day Limit': tellFirstDay,
    'Packet Expired Limit': () => show({ hasOutTime: true }),
    'No Remaining Packet': () => show({ hasReceivedOver: true }),
    'Agent function prohibition': {
      title: 'agentCannotReceiveWorldPacketTitle',
      content: 'agentCannotReceiveWorldPacketContent',
      button: 'confirm',
    },
    'No Signin At The Party': tellToSignIn,
    'Not In Party': 'youIsThrowTheGroup',
    'Not a secretary': () => showResult(chat, self),
    'Adventure Tasks Forwarded': {
      title: 'adventMutDeliverErrorTitle',
      content: 'adventMutDeliverErrorContent',
    },
    ...(place.clubId && { 'Not For You': 'secretaryRedPacketNotForYouText' }),
  };
  renderStore.showLoading();
  try {
    const answer = await chatService.preReceivePacket(content.packId!);
    renderStore.hideLoading();
    show({ chat, redPacketExpireTime: answer.world_packet_overtime });
  } catch (failure) {
    renderStore.hideLoading();
    // In the world channel only the packet itself has the last word.
    tellRefusal(failure, refusals, inWorld ? () => show({ chat }) : 'yourNetworkIsNotStable');
    chatBaseUtil.handlePreReceivePacketError(chat, failure);
  }
}
