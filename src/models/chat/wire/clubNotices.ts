import { sameId } from '../../../core/sameId';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatSystemMsgType as Notice } from '../ChatSystemMsgType';
import { ChatContentType, ChatType, PackReceiveFlag, PackType } from '../enums';
import { Arrival, selfId } from './Arrival';
import { imageContent, memberId, messageId, submission, videoContent } from './received';

interface ClubNotice {
  /** The notice's own fields. Some notices have none. */
  content: Payload | undefined;
  arrival: Arrival;
}

type ToChats = (notice: ClubNotice) => Chat | Chat[] | undefined;

// ── Notices that become one message ───────────────────────────────────────────────────────────────────────────

const notice =
  (type: Notice): ToChats =>
  ({ content, arrival }) =>
    arrival.notice(type, content);

/** A notice that is shown as a message of the member whom it names. */
const byUser =
  (type: Notice): ToChats =>
  ({ content, arrival }) =>
    arrival.notice(type, content, content!.user.id);

const withContent =
  (type: Notice): ToChats =>
  ({ content, arrival }) =>
    content && arrival.notice(type, content);

/** Every member of the club receives the event of a like, but only the liked member sees a notice. */
const toLikedOnly =
  (type: Notice): ToChats =>
  ({ content, arrival }) =>
    sameId(content?.defriend_user_id, selfId()) ? arrival.notice(type, content) : undefined;

const packetTaken = (content: Payload | undefined) => ({
  ...content,
  packReceiveFlag: PackReceiveFlag.OtherReceive,
});

// ── Truth or dare ─────────────────────────────────────────────────────────────────────────────────────────────

function adventureProgress({ content, arrival }: ClubNotice): Chat[] {
  const { type, last_receiver_id, packet, users_new, user } = content ?? {};
  const restarted = 3;
  const severalAtOnce = 2;
  if (type === restarted) return [arrival.notice(Notice.ClubAdvTaskRestart, content)];
  if (type !== 1 && type !== severalAtOnce) return [];

  const isSeveral = type === severalAtOnce && user && users_new?.length > 1;
  const progress = isSeveral ? Notice.ClubAdvTaskMutiDeliverEnd : Notice.AdventureGameStart;
  const chats: Chat[] = [];
  if (sameId(last_receiver_id, selfId())) {
    const joined = {
      packet_id: packet.id,
      user: packet.sender,
      type: PackType.Adventure,
      packReceiveFlag: PackReceiveFlag.ReceiveOther,
    };
    chats.push(arrival.notice(Notice.OtherJoinAdventureGame, joined));
  }
  return [...chats, arrival.notice(progress, content)];
}

// ── Secretaries ───────────────────────────────────────────────────────────────────────────────────────────────

const secretariesAppointed: ToChats = ({ content, arrival }) =>
  (content?.user ?? []).map((user: Payload) => arrival.notice(Notice.BeClubSecretary, { user }));

const secretariesRemoved: ToChats = ({ content, arrival }) => {
  const user = content?.user?.find(({ id }: Payload) => sameId(id, selfId()));
  return user && arrival.notice(Notice.RemoveClubSecretary, { user });
};

// ── Answers to the daily task ─────────────────────────────────────────────────────────────────────────────────

/**
 * Adds an answer to a club's task. The service forwards the message that the sender's phone has built, with
 * its id: on that phone, the message is stored already and isn't stored twice.
 */
const taskAnswered: ToChats = ({ content, arrival }) => {
  const { clientContent, file_id, submit_id } = content!;
  const { id, contentType, content: sent } = clientContent;
  const sender = memberId(clientContent.sender);
  const clubTaskSubmit = submission({ ...sent.clubTaskSubmit, file_id, submit_id });
  if (contentType === ChatContentType.Image)
    return arrival.add('image', sender, { ...imageContent(sent), clubTaskSubmit }, messageId(id));
  if (contentType === ChatContentType.Video)
    return arrival.add('video', sender, { ...videoContent(sent), clubTaskSubmit }, messageId(id));
  return undefined;
};

// ── All notices of clubs ──────────────────────────────────────────────────────────────────────────────────────

/**
 * For each number of a notice, the function that turns it into messages. Notice 30 is only a reminder, and
 * has no message.
 */
const notices: Record<number, ToChats> = {
  1: notice(Notice.ClubSystemMsg),
  2: notice(Notice.ClubMemberRank),
  3: notice(Notice.ClubSystemMsg),
  4: notice(Notice.ClubSystemMsg),
  5: notice(Notice.ClubSystemMsg),
  6: notice(Notice.ClubSystemMsg),
  7: notice(Notice.ClubSystemMsg),
  8: notice(Notice.ClubSystemMsg),
  9: ({ content, arrival }) => arrival.notice(Notice.ClubOtherReceivePacket, packetTaken(content)),
  10: notice(Notice.ClubTask),
  11: notice(Notice.ClubRoshambo),
  12: byUser(Notice.WorldRoshamboOpen),
  13: byUser(Notice.PartyInvite),
  14: notice(Notice.PacketRefunded),
  15: notice(Notice.ClubAnimalGameDailyReport),
  16: ({ content, arrival }) => arrival.notice(Notice.OtherJoinAdventureGame, packetTaken(content)),
  17: adventureProgress,
  18: notice(Notice.DeliverAdventureGame),
  19: toLikedOnly(Notice.PraiseClubTask),
  20: secretariesAppointed,
  21: byUser(Notice.PartyInvite),
  22: notice(Notice.ClubSecretaryPacketSendFailed),
  23: taskAnswered,
  24: secretariesRemoved,
  25: notice(Notice.ClubSecretaryNotStartParty),
  26: toLikedOnly(Notice.PraiseClubAdvTask),
  27: withContent(Notice.ClubAdvTaskResult),
  28: withContent(Notice.ClubDailyTaskRefuse),
  29: withContent(Notice.ClubUpdateSuperClub),
};

export function clubNoticeToChats(
  { club_id, message, event_id }: Payload,
  time: number,
): Chat | Chat[] | undefined {
  const arrival = new Arrival(club_id, ChatType.Club, time, { event: event_id });
  return typeof message.type === 'number'
    ? notices[message.type]?.({ content: message.content, arrival })
    : undefined;
}
