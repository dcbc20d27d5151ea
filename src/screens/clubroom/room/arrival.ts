import { when } from 'mobx';
import { clubApi } from '../../../api/clubApi';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { quietQueue } from '../../../core/serialQueue';
import { pageInFront, ui } from '../../../core/ui';
import { chatDao } from '../../../db/chatDao';
import { translate } from '../../../i18n/translate';
import { ChatContentType, PackType } from '../../../models/chat/enums';
import { ClubPacketStatus } from '../../../models/club/enums';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { askInChat } from '../../chat/askInChat';

type IsHere = () => boolean;

/** Shows the owner's daily red packet to a member who enters the club's room. */
async function offerPacket(clubId: string, isHere: IsHere): Promise<void> {
  const offer = await clubApi.getClubPacketAccessibility(clubId);
  const self = createStores().selfStore.userInfo!.id;
  const chat = await chatDao.queryChatByPacketId(self, offer.packet_id);
  if (!isHere()) return;
  await ui.show('openPacket', {
    packId: offer.packet_id,
    type: PackType.Everyday,
    remark: translate('clickToReceive'),
    totalMoney: offer.total_money,
    senderId: offer.sender_id,
    hasReceivedOver: false,
    hasOutTime: false,
    chat: chat?.contentType === ChatContentType.Packet ? chat : undefined,
    clubId,
  });
}

/** Explains the club's daily task to each member once. Owners read a different text. */
async function explainTask(isOwn: boolean, isHere: IsHere): Promise<void> {
  const { selfStore } = createStores();
  const asks = isOwn ? 'club_task_owner' : 'club_task_member';
  if ((await selfStore.getRemindSwitcher(asks)) || !isHere()) return;
  const read = await askInChat({
    type: 8,
    content: translate(isOwn ? 'thereIsDailyMissionInTheClub' : 'youReceivedAClubMission'),
    tip: translate(isOwn ? 'theSystemPublishes' : 'notCompleted'),
    btnString: translate('onlyConfirm'),
  });
  if (read) await selfStore.setRemindSwitcher(asks, 1);
}

/** Tells a new member that he has missed the club's daily task, but isn't removed for that yet. */
async function tellProtection(clubId: string, isHere: IsHere): Promise<void> {
  const { clubChatStore } = createStores();
  if (!(await clubChatStore.getClubNewProtection(clubId)) || !isHere()) return;
  const { type } = await ui.ask({
    ...dialogOf('taskNewProtectionTitle', 'taskNewProtectionContent', 'taskNewProtectionBtn'),
    ofPage: true,
  });
  if (type === 'confirm') clubChatStore.setOffClubNewProtection(clubId);
}

async function offerGame(clubId: string, isHere: IsHere): Promise<void> {
  const offer = await createStores().clubChatStore.getFreeGame(clubId);
  if (offer && isHere()) await ui.show('freeGame', { clubId, offer });
}

/**
 * Shows what is pending for a member who enters a club's room, one dialog after the other. Failures are
 * ignored. Returns a function that stops waiting for the daily task.
 */
export function greet(clubId: string, isOwn: boolean, packetStatus?: ClubPacketStatus | null): () => void {
  const inTurn = quietQueue();
  const isHere = pageInFront();
  const { clubChatStore, selfStore } = createStores();
  const hasMembers = () =>
    !isOwn ||
    selfStore.createClubList.some(({ id, member_num }) => sameId(id, clubId) && Number(member_num) > 1);
  if (!isOwn && packetStatus === ClubPacketStatus.CanReceive) inTurn(() => offerPacket(clubId, isHere));
  const stop = when(
    () => clubChatStore.clubTaskInfo !== undefined,
    () => hasMembers() && inTurn(() => explainTask(isOwn, isHere)),
  );
  inTurn(() => tellProtection(clubId, isHere));
  if (isOwn) inTurn(() => offerGame(clubId, isHere));
  return stop;
}
