import { clubApi, type PacketBody, type ReceivedPacket, type SentPacket } from '../../../api/clubApi';
import { friendApi } from '../../../api/friendApi';
import type { Id } from '../../../api/types';
import { createStores } from '../../../core/registry';
import { ChatSystemMsgType as Notice } from '../../../models/chat/ChatSystemMsgType';
import { chatBuilder } from '../../../models/chat/chatBuilder';
import type { PacketContent } from '../../../models/chat/content';
import { ChatStatus, ChatType, PackReceiveFlag, PackType } from '../../../models/chat/enums';
import { randomId } from '../../../platform/digest';
import { isMe } from '../../user/isMe';
import { chatBaseService } from '../chatBaseService';
import { getChatStore } from '../getChatStore';
import { type Gift, giftStates } from '../gifts';
import { bestEffort, handleRefusals } from './refused';

/** What a member filled in to send a red packet. */
export type PacketForm = Omit<PacketBody, 'type' | 'message_no'> & {
  type: Exclude<PackType, PackType.Adventure>;
};

/** A truth-or-dare game, which begins with a red packet. */
export interface GameForm {
  type: PackType.Adventure;
  club_id: string;
  /** The id of another member's game, if this member passes its card on to the club. */
  pid?: Id;
  user_num?: Id;
  total_money?: Id;
  /** What the game asks for: 1 for a dare, 2 for the truth. */
  adventure_type?: number;
  punish_num?: number;
  /** The card that the member has chosen. Without one, `adventure_conetent` is the member's own text. */
  adventure_subject_id?: Id | null;
  adventure_conetent?: string;
}

const gameBody = (game: GameForm) => {
  const { club_id, pid, adventure_subject_id, adventure_conetent } = game;
  if (pid) return { club_id, pid };
  return {
    club_id,
    user_num: Number(game.user_num),
    total_money: Number(game.total_money),
    type: game.adventure_type!,
    punish_num: game.punish_num!,
    ...(adventure_subject_id ? { adventure_subject_id } : { adventure_conetent }),
  };
};

/** Shows a sent packet in the open club room. The socket's copy has the same message id, and isn't added. */
async function showInRoom(
  answer: SentPacket,
  messageNo: string,
  club: string | undefined,
  content: PacketContent,
) {
  const { id: packId, user_num: totalNumber, total_money: totalMoney } = answer;
  if (!club || !packId) return;
  const packet = { packId, totalNumber, totalMoney, ...content };
  await bestEffort(chatBaseService.sendPacket(createStores().clubChatStore, packet, messageNo, club));
}

/** The notice about an opened red packet, by the packet's type. Other types use `byConversation`. */
const byKind: { [Kind in PackType]?: Notice } = {
  [PackType.Match]: Notice.PrivateReceiveMatchPacket,
  [PackType.Adventure]: Notice.OtherJoinAdventureGame,
};
const byConversation: { [Kind in ChatType]?: Notice } = {
  [ChatType.Club]: Notice.ClubOtherReceivePacket,
  [ChatType.Party]: Notice.PartyOtherReceivePacket,
};

/** No notice tells of a member's own packet, or of the last member to join a game: the game starts then. */
const needsNotice = ({ packet, flag_last }: ReceivedPacket): boolean =>
  packet.type === PackType.Adventure ? flag_last !== 1 : !isMe(packet.sender.id);

function tellOpening(
  { id: packet_id, sender: user, type }: ReceivedPacket['packet'],
  target: string,
  chatType: ChatType,
) {
  const notice = byKind[type] ?? byConversation[chatType];
  const store = getChatStore(chatType);
  if (!notice || !store) return;
  const data = { packet_id, user, type, packReceiveFlag: PackReceiveFlag.ReceiveOther };
  const content = { type: notice, data };
  const chat = chatBuilder.buildSystem(target, chatType, 'system', content, undefined, ChatStatus.Success);
  bestEffort(chatBaseService.onReceive(store, [chat]));
}

async function sendAdventurePacket(game: GameForm, messageNo: string): Promise<SentPacket> {
  const club = createStores().clubChatStore.getInfo()?.target;
  const answer = await clubApi.createAdventureGame({ ...gameBody(game), message_no: messageNo });
  const extraInfo = { adventure_type: answer.type, punish_num: answer.punish_num };
  await showInRoom(answer, messageNo, club, { type: game.type, extraInfo });
  return answer;
}

export const packetActions = {
  /**
   * Stores what was in a gift before its box opens on the screen: the app may end meanwhile. Then `showGift`
   * updates the message.
   */
  async openGift(chat: Gift) {
    const refreshBalance = () => createStores().selfStore.updateUserInfoWithApi();
    const answer = await handleRefusals(friendApi.openGift(chat.content.recordId!), {
      '403 Gift Expired Limit': () => giftStates.expired(chat),
      '403 Has Received Gift': () => Promise.all([giftStates.openedBefore(chat), refreshBalance()]),
    });
    await bestEffort(giftStates.opened(chat, { ...answer.gift, totalTicket: answer.total_ticket }));
    bestEffort(refreshBalance());
    return answer;
  },
  showGift: (chat: Gift) => bestEffort(giftStates.show(chat)),

  preReceivePacket: clubApi.preReceivePacket,
  getPacketDetail: clubApi.getClubPacketDetail,

  /** With `target` and `chatType`, a notice in that conversation says whose packet the member opened. */
  async receivePacket(packetId: Id, target?: string, chatType?: ChatType) {
    // A repeated request does no harm: the service says that the member has received a share already.
    const answer = await clubApi.receivePacket(packetId);
    if (target && chatType && needsNotice(answer)) tellOpening(answer.packet, target, chatType);
    return answer;
  },

  /** Packets for a club appear in its open room at once; all others arrive over the socket. */
  async sendPacket(packet: PacketForm | GameForm, messageNo = randomId()): Promise<SentPacket> {
    if (packet.type === PackType.Adventure) return sendAdventurePacket(packet, messageNo);
    const { type, memo: remark } = packet;
    const isForRoom = type === PackType.Reward || type === PackType.Task;
    const club = isForRoom ? createStores().clubChatStore.getInfo()?.target : undefined;
    const answer = await clubApi.sendClubPacket({ ...packet, message_no: messageNo });
    await showInRoom(answer, messageNo, club, { type, remark });
    return answer;
  },
};
