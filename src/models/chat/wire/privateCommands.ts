import { config } from '../../../core/config';
import { FileType, Flag, isYes } from '../../../core/enums';
import { sameId } from '../../../core/sameId';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import type { Gift } from '../../gift';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatSystemMsgType as Notice } from '../ChatSystemMsgType';
import { chatBuilder } from '../chatBuilder';
import type { GiftContent } from '../content';
import { ChatGiftStatus, ChatType, PackType } from '../enums';
import { Arrival, rowOf, selfId } from './Arrival';

/** The service's command about the member `from`. `arrival` builds messages of the chat with that member. */
interface Command {
  from: string;
  data: Payload;
  arrival: Arrival;
  /** Returns an `Arrival`, which builds messages, for another conversation. */
  elsewhere(target: string | number, time?: number): Arrival;
}

type ToChats = (command: Command) => Chat | Chat[];

export const calcTotalTicket = (gift?: Pick<Gift, 'number' | 'value'> | null): number =>
  gift ? gift.number * gift.value : 0;

// ── Tasks ─────────────────────────────────────────────────────────────────────────────────────────────────────

/** Another member has submitted a picture or a video for a task of the signed-in member. */
function taskSubmitted({ from, data, arrival }: Command): Chat | Chat[] {
  const { personal_task: task, submit } = data;
  const { file_url, thumbnail_url, width, height, duration } = submit.file;
  const personalTaskSubmit = { ...task, isReject: Flag.no, isLike: Flag.no, submitId: submit.id };
  switch (Number(task.content_type)) {
    case FileType.Image: {
      const thumbnailUrl = file_url + config.imgSize.thumbnail;
      return arrival.add('image', from, {
        originUrl: file_url,
        thumbnailUrl,
        width,
        height,
        personalTaskSubmit,
      });
    }
    case FileType.Video:
      return arrival.add('video', from, {
        videoUrl: file_url,
        posterUrl: thumbnail_url,
        width,
        height,
        duration,
        personalTaskSubmit,
      });
    default:
      return [];
  }
}

/** A picture or video that was sent for a personal task is approved. A red packet may come with it. */
function taskApproved({ data, arrival }: Command, packetSender: string | number): Chat[] {
  const { task_approve: taskApprove, packet, message_no } = data;
  const chats: Chat[] = [];
  if (taskApprove) chats.push(arrival.notice(Notice.PrivateRewardTask, { taskApprove }));
  if (packet) {
    const content = {
      packId: packet.id,
      type: PackType.PersonalTask,
      remark: packet.memo,
      totalMoney: packet.total_money,
      totalNumber: packet.total_num,
    };
    chats.push(arrival.add('packet', packetSender, content, message_no));
  }
  return chats;
}

// ── Friends ───────────────────────────────────────────────────────────────────────────────────────────────────

/**
 * Builds the messages of gifts that came with a friend request. Accepting the request has opened the gifts.
 */
const giftsOfRequest = (
  { data, elsewhere }: Command,
  target: string,
  sender: string,
  named: boolean,
): Chat[] =>
  ((data.gifts ?? []) as Gift[]).map((gift, position) => {
    const { id, image, number, name, name_en, name_en_complex } = gift;
    return elsewhere(target, gift.created_at).gift(sender, {
      id,
      image,
      number,
      ...(named && { name, name_en, name_en_complex }),
      totalTicket: calcTotalTicket(gift),
      status: ChatGiftStatus.Unwrapped,
      recordId: `${data.friend_apply_id}@${position}`,
    });
  });

const greeting = ({ from, arrival }: Command): Chat =>
  arrival.add('text', from, { text: translate('beenFriend') });

/** For each way of becoming friends, by its number: the messages that the new friends get. */
const friendships: Record<string, ToChats> = {
  /** Another member accepted the signed-in member's friend request, which came with gifts. */
  1: (command) => {
    const { from, data, arrival } = command;
    const gifts = giftsOfRequest(command, data.friend_id, selfId(), true);
    const bySystem = isYes(data.flag_system);
    return [
      ...gifts,
      ...(bySystem ? [arrival.notice(Notice.PrivateSystemSendGift, {})] : []),
      arrival.add('text', from, { text: translate('giftBeFriend') }),
    ];
  },
  2: greeting,
  3: (command) => [greeting(command), ...taskApproved(command, command.from)],
  4: (command) => taskApproved(command, selfId()),
  /** The signed-in member accepted another member's friend request. */
  5: (command) => {
    const { data, elsewhere } = command;
    const { id, nickname } = data.friend;
    const gifts = giftsOfRequest(command, id, id, false);
    const text = format(translate('sayHelloForBecomeFriend'), { nickname });
    return [...gifts, elsewhere(id).add('text', id, { text })];
  },
};

// ── Notices ───────────────────────────────────────────────────────────────────────────────────────────────────

const notice =
  (type: Notice, bySender = false): ToChats =>
  ({ from, data, arrival }) =>
    arrival.notice(type, data.content, bySender ? from : 'system');

const wrapped = ({ gift_record_id, gift_level }: Payload): GiftContent => ({
  recordId: gift_record_id,
  boxType: gift_level,
  status: ChatGiftStatus.Wrapped,
});

/**
 * Messages about a reservation belong to the conversation between the service's assistant and the member who
 * made the reservation.
 */
const aboutOrder = ({ data, elsewhere }: Command): Arrival => {
  const { assistant_id, user_id } = data.content;
  return elsewhere(sameId(selfId(), assistant_id) ? user_id : assistant_id);
};

/**
 * Two members gave similar answers to a questionnaire: each gets a red packet, and often they become friends.
 */
function matched({ data, elsewhere }: Command): Chat[] {
  const { me_id, he_id, friend_resoult, packet_id, money, placing, questionnaire_id } = data.content;
  const other = sameId(me_id, selfId()) ? he_id : me_id;
  const arrival = elsewhere(other);
  const chats = isYes(friend_resoult) ? [arrival.add('text', other, { text: translate('beenFriend') })] : [];
  const packet = { packId: packet_id, type: PackType.Match, money, placing, questionId: questionnaire_id };
  return [...chats, arrival.notice(Notice.PrivateMatch, data.content), arrival.add('packet', he_id, packet)];
}

const notices: Record<string, ToChats> = {
  1: notice(Notice.PrivateOtherReceiveRewardPacket),
  2: notice(Notice.PrivateRewardPacketExpire),
  3: notice(Notice.PrivateOtherRewardPacketExpire),
  4: ({ from, data, arrival }) => arrival.gift(from, wrapped(data.content)),
  5: notice(Notice.PrivateOtherGiftWillExpire),
  6: notice(Notice.PrivateOtherGiftExpire),
  7: notice(Notice.PrivateOhterOpenGift),
  8: notice(Notice.WorldRoshamboOpen, true),
  9: notice(Notice.PartyInvite, true),
  10: matched,
  11: notice(Notice.PrivateOtherReceiveMatchPacket),
  12: notice(Notice.PrivateMatchPacketExpire),
  /** A gift that the member has sent, perhaps from another phone. */
  13: ({ data, elsewhere }) => {
    const { id, number, name, name_en, name_en_complex, image } = data.content.gift;
    return elsewhere(data.content.receiver_id).gift(selfId(), {
      ...wrapped(data.content),
      id,
      number,
      name,
      name_en,
      name_en_complex,
      image: image + config.imgSize.giftThumbSize_130_130,
    });
  },
  14: (command) => {
    const { content } = command.data;
    return aboutOrder(command).notice(Notice.PrivateSendOrderParty, content, content.assistant_id);
  },
  15: notice(Notice.PrivateSendOrderTip, true),
  /** A later version of a reminder has the same id, so that it can replace the stored one. */
  16: (command) => {
    const { content } = command.data;
    const id = chatBuilder.genLifestyleChatId(content.reserve_id, content.index);
    return aboutOrder(command).notice(Notice.PrivateLifestyleRemainOrder, content, content.assistant_id, id);
  },
};

// ── Commands ──────────────────────────────────────────────────────────────────────────────────────────────────

/**
 * A gift sent during a call. If the member sends the same gift again, it comes with the same
 * `gift_packet_id`, and `packet_num` counts all of them.
 */
function giftInCall({ from, data, arrival }: Command): Chat | Chat[] {
  const { gift } = data;
  if (!gift?.gift_packet_id) return [];
  const { image, packet_num: number, value } = gift;
  const content = { image, number, status: ChatGiftStatus.Unwrapped, totalTicket: number * value };
  return arrival.gift(from, content, `packetgift_${gift.gift_packet_id}`);
}

const commands: Record<string, ToChats> = {
  personal_task_submit: taskSubmitted,
  personal_task_submit_approved: (command) => taskApproved(command, command.data.sender.id),
  become_friend: (command) => rowOf(friendships, command.data.type)?.(command) ?? [],
  private_system_msg: (command) => rowOf(notices, command.data.type)?.(command) ?? [],
  send_gift: giftInCall,
};

/** Converts a private message that comes from the service itself, and not from a member. */
export function commandToChats({ cmd, from, data }: Payload, time: number): Chat | Chat[] {
  const origin = { event: data.event_id };
  const elsewhere = (target: string | number, at = time) => new Arrival(target, ChatType.Private, at, origin);
  const command = { from: String(from), data, elsewhere, arrival: elsewhere(from) };
  return rowOf(commands, cmd)?.(command) ?? [];
}
