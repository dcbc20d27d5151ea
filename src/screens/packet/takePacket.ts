import type { ApiFailure } from '../../api/ApiFailure';
import { createStores } from '../../core/registry';
import { ui, type Views } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { ChatType, PacketChatStatus, PackType } from '../../models/chat';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { chatService } from '../../services/chat/chatService';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { PacketDetail } from '../../services/wallet/PacketDetail';
import { getChatStore } from '../../stores/chat/getChatStore';
import { PacketUtil } from '../../utils/PacketUtil';

type Packet = Views['openPacket'];

/** From so much on, a packet is worth showing to others. */
const worthSharing = 1000;

/** What the packet has turned out to be, in place of an opened one. */
export type Ended = 'expired' | 'empty';

/** A questionnaire's packet leads to its answers, every other one to who has which share. */
export function showDetail({ type, packId, questionId, money }: Packet, share = false): void {
  if (type !== PackType.Match) {
    PacketDetail.navigate(packId!, { redPacketShareFlag: share });
    return;
  }
  const userId = createStores().selfStore.userInfo!.id;
  const params = { questionnaireId: questionId, userId, matchPacketNumber: money };
  ui.open('WorldQuestionResultDetailScreen', params, `WorldQuestionResultDetailScreen${userId}`);
}

const placeOf = ({ clubId, partyId, privateUserId }: Packet): [id?: string, type?: ChatType] => {
  if (clubId) return [clubId, ChatType.Club];
  if (partyId) return [partyId, ChatType.Party];
  return privateUserId ? [privateUserId, ChatType.Private] : [];
};

/** Takes the member's share. The dialog closes unless the packet has ended meanwhile, or can be tried again. */
export async function takePacket(packet: Packet, close: () => void): Promise<Ended | undefined> {
  const { packId, type, chat, dismissCallback } = packet;
  const { appStore, selfStore } = createStores();
  if (!appStore.isConnect) {
    ui.toast(translate('outTimeContent'));
    return;
  }
  const leave = (share?: boolean) => {
    close();
    showDetail(packet, share);
  };
  let ended: Ended | undefined;
  const explain = ({ message }: ApiFailure) => {
    close();
    dismissCallback({ errorStatus: 403, errorMessage: message });
  };
  const refusals: Refusals = {
    'Can Not Receive Own Packet': 'notReceiveOwnPacket',
    'Not In Party': 'youIsThrowTheGroup',
    'Not For You': 'secretaryRedPacketNotForYouText',
    'Club Owner Limit': () => leave(),
    'Has Received Packet': () => leave(),
    'Not a secretary': () => leave(),
    'Club Banned': explain,
    'First Day Limit': explain,
    'No Signin At The Party': explain,
    'Packet Expired Limit': () => {
      ended = 'expired';
    },
    'No Remaining Packet': () => {
      ended = 'empty';
    },
    'Agent function prohibition': {
      title: 'agentCannotReceiveWorldPacketTitle',
      content: 'agentCannotReceiveWorldPacketContent',
      button: 'confirm',
    },
    'Adventure Tasks Forwarded': {
      title: 'adventMutDeliverErrorTitle',
      content: 'adventMutDeliverErrorContent',
    },
  };
  try {
    const answer = await chatService.receivePacket(packId!, ...placeOf(packet));
    selfStore.updateUserInfoWithApi().catch(() => {});
    if (type === PackType.Everyday) selfStore.fetchJoinClubList();
    leave(Number(answer.packet?.total_money ?? 0) >= worthSharing);
    const store = chat && getChatStore(chat.type);
    if (store) {
      const content = { ...chat.content, status: PacketChatStatus.Receive };
      chatBaseService.updateChat(store, { ...chat, content }).catch(() => {});
    }
  } catch (failure) {
    tellRefusal(failure, refusals, () => ui.toast(PacketUtil.getReceivePacketErrorText(type!)));
    if (chat) chatBaseUtil.handlePreReceivePacketError(chat, failure);
  }
  return ended;
}
