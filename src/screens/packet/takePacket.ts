import { ApiFailure } from '../../api/ApiFailure';
import { createStores } from '../../core/registry';
import { ui, type Views } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { ChatType, PacketChatStatus, PackType } from '../../models/chat';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { chatService } from '../../services/chat/chatService';
import { getChatStore } from '../../services/chat/getChatStore';
import { updateContent } from '../../services/chat/updateContent';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { PacketUtil } from '../../services/wallet/PacketUtil';
import { worthSharing } from './limits';
import { closing, packetRefusals } from './refusals';
import { showResult } from './showResult';

type Packet = Views['openPacket'];

/** Why a packet could not be opened any more. */
export type Ended = 'expired' | 'empty';

const placeOf = ({ clubId, partyId, privateUserId }: Packet): [id?: string, type?: ChatType] => {
  if (clubId) return [clubId, ChatType.Club];
  if (partyId) return [partyId, ChatType.Party];
  return privateUserId ? [privateUserId, ChatType.Private] : [];
};

/**
 * Takes the member's share of a packet and closes the dialog. The dialog stays open if the packet has ended
 * meanwhile, or if the member can try again.
 */
export async function takePacket(packet: Packet, close: () => void): Promise<Ended | undefined> {
  const { packId, type, chat } = packet;
  const { appStore, selfStore } = createStores();
  if (!appStore.isConnect) {
    ui.toast(translate('outTimeContent'));
    return;
  }
  /** Shows the result of the packet. The envelope stays until the result's page takes its place. */
  const leave = async (share?: boolean) => {
    selfStore.refresh();
    await showResult(packet, { share });
    close();
  };
  let ended: Ended | undefined;
  try {
    const answer = await chatService.receivePacket(packId!, ...placeOf(packet));
    if (type === PackType.Everyday) selfStore.fetchJoinClubList();
    const store = chat && getChatStore(chat.type);
    const taken = () => ({ status: PacketChatStatus.Receive });
    if (store) updateContent(store, chat, taken).catch(() => {});
    await leave(answer.packet.total_money >= worthSharing);
  } catch (failure) {
    if (failure instanceof ApiFailure && closing.includes(failure.message)) close();
    const refusals = {
      ...packetRefusals(() => leave()),
      'Packet Expired Limit': () => {
        ended = 'expired';
      },
      'No Remaining Packet': () => {
        ended = 'empty';
      },
    };
    tellRefusal(failure, refusals, () => ui.toast(PacketUtil.getReceivePacketErrorText(type!)));
    if (chat) chatBaseUtil.handlePreReceivePacketError(chat, failure);
  }
  return ended;
}
