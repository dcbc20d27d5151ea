import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { pageInFront, ui, type Views } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { ChatOf } from '../../models/chat/Chat';
import { ChatContentType, ChatType, PackType } from '../../models/chat/enums';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { chatService } from '../../services/chat/chatService';
import { underLoading } from '../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { isMe } from '../../services/user/isMe';
import { oneAtATime } from '../../utils/oneAtATime';
import { packetRefusals } from '../packet/refusals';
import { showResult } from '../packet/showResult';
import type { ChatCallbacks } from './message/ChatCallbacks';

type Packet = ChatOf<ChatContentType.Packet>;
/** The conversation in which a red packet was sent. All ids are missing for the world channel. */
type Place = Pick<Views['openPacket'], 'clubId' | 'partyId' | 'privateUserId'>;

/** Returns the callback that opens the red packets of a conversation, one at a time. */
export function packetCallbacks(place: Place): Pick<ChatCallbacks, 'openPacket'> {
  const once = oneAtATime();
  return {
    async openPacket(chat) {
      if (chat.contentType === ChatContentType.Packet) await once(() => openPacket(chat, place));
    },
  };
}

/** Handles a touch on a red packet. The service is asked first whether the packet can still be opened. */
export async function openPacket(chat: Packet, place: Place): Promise<void> {
  const { appStore } = createStores();
  const { content, sender } = chat;
  const isOwn = isMe(sender);
  // The member's own red packets show their result at once, except those of the world channel and most of a
  // club's, which open like anybody else's.
  if (isOwn && chat.type !== ChatType.World && (!place.clubId || content.type === PackType.Everyday)) {
    showResult(content, { userId: chat.target });
    return chatBaseUtil.handlePacketBrief(chat);
  }
  if (!appStore.isConnect) return ui.toast(translate('outTimeContent'));
  await ask(chat, place);
}

async function ask(chat: Packet, place: Place): Promise<void> {
  const { content, sender: senderId } = chat;
  const isHere = pageInFront();
  const show = (state: Partial<Views['openPacket']>) => {
    const packet = { ...content, ...place, senderId, hasReceivedOver: false, hasOutTime: false, ...state };
    if (isHere()) ui.show('openPacket', packet);
  };
  const refusals: Refusals = {
    ...packetRefusals(() => showResult(content)),
    'Packet Expired Limit': ({ body }) =>
      show({ hasOutTime: true, redPacketExpireTime: Number(body.world_packet_overtime) || undefined }),
    'No Remaining Packet': () => show({ hasReceivedOver: true }),
  };
  eventConfig.emitStopAudioByForeceEvent();
  ui.hideKeyboard();
  try {
    const { world_packet_overtime } = await underLoading(() => chatService.preReceivePacket(content.packId!));
    show({ chat, redPacketExpireTime: world_packet_overtime });
  } catch (failure) {
    // If it stays unknown whether a red packet can still be opened, the member may try it in the world
    // channel, but not elsewhere.
    const otherwise = chat.type === ChatType.World ? () => show({ chat }) : 'yourNetworkIsNotStable';
    tellRefusal(failure, refusals, otherwise);
    chatBaseUtil.handlePreReceivePacketError(chat, failure);
  }
}
