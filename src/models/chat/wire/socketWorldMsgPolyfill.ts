import { isYes } from '../../../core/enums';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatSystemMsgType as Notice } from '../ChatSystemMsgType';
import { ChatContentType, ChatType, PackReceiveStatus } from '../enums';
import { Arrival, type Incoming, neverSent, recalled, receive, type Sending, wrapped } from './Arrival';
import { memberId, mentionedIn, messageId, textContent } from './received';
import { audioFromWire, audioToWire } from './wireMedia';

const outgoing: Sending = {
  [ChatContentType.Text]: [1, ({ text }) => ({ text })],
  [ChatContentType.Audio]: [8, (audio) => audioToWire(audio, 'acc')],
  [ChatContentType.Image]: undefined,
  [ChatContentType.Video]: undefined,
  /** A recall needs no entry in this table: `toSocket` builds its payload itself. */
  [ChatContentType.Recall]: undefined,
  ...neverSent,
};

const incoming: Incoming = {
  1: ['text', ({ text, atUserIdArr }) => ({ ...textContent({ text }), ...mentionedIn(atUserIdArr) })],
  8: ['audio', audioFromWire],
  [-1]: recalled,
};

// ── Notices ───────────────────────────────────────────────────────────────────────────────────────────────────

interface WorldNotice {
  type: Notice;
  /** The field of the notice that holds its sender; "system" for a notice without one. */
  by: 'user' | 'sender' | 'system';
  /** The fields that the phone adds to the notice's data. */
  more?: Payload;
  /** Whether the notice is dropped when its sender is missing. */
  needsMember?: boolean;
}

/** For each number of a notice, the message that it becomes. Notices 4 and 18 have no message. */
const notices: Record<number, WorldNotice> = {
  1: { type: Notice.WorldMemberRank, by: 'user' },
  2: {
    type: Notice.WorldOtherReceivePacket,
    by: 'sender',
    more: { receiveStatus: PackReceiveStatus.ReceiveAll },
  },
  3: {
    type: Notice.WorldOtherReceivePacket,
    by: 'sender',
    more: { receiveStatus: PackReceiveStatus.Timeout },
  },
  5: { type: Notice.WorldPacketInfo, by: 'sender' },
  6: { type: Notice.WorldPersonalTaskInfo, by: 'user' },
  7: { type: Notice.WorldPersonalTaskPacketInfo, by: 'sender' },
  8: { type: Notice.WorldLikeInfo, by: 'user' },
  9: { type: Notice.WorldRoshamboOpen, by: 'user' },
  10: { type: Notice.WorldAnimalGameAboutOver, by: 'system' },
  11: { type: Notice.WorldAnimalGameResult, by: 'system' },
  12: { type: Notice.WorldAnimalGameNoWinner, by: 'system' },
  13: { type: Notice.WorldPartyPacketInfo, by: 'sender' },
  14: { type: Notice.WorldCreatNewParty, by: 'user' },
  15: { type: Notice.WorldQuestionStart, by: 'user', needsMember: true },
  16: { type: Notice.WorldQuestionEnd, by: 'user', needsMember: true },
  17: { type: Notice.LargeAmountAdventureGame, by: 'sender', needsMember: true },
  19: { type: Notice.CompetitionWinnerChange, by: 'user' },
  20: { type: Notice.CompetitionChampionBorn, by: 'user' },
};

function senderOf(type: Notice, by: WorldNotice['by'], content: Payload): string | number {
  if (type === Notice.WorldLikeInfo && content.give_user) return content.give_user.id;
  if (type === Notice.WorldCreatNewParty && isYes(content.party?.flag_anonymous)) return 'anonymous';
  return by === 'system' ? by : content[by].id;
}

function noticeToChat({ type: kind, content }: Payload, arrival: Arrival, id: string): Chat | Chat[] {
  const notice = typeof kind === 'number' ? notices[kind] : undefined;
  if (!notice) return [];
  const { type, by, more, needsMember } = notice;
  if (needsMember && !content?.[by]) return [];
  return arrival.notice(type, { ...content, ...more }, senderOf(type, by, content), id);
}

function packetToChat({ sender, packet }: Payload, arrival: Arrival, id: string): Chat {
  const content = {
    packId: packet.id,
    type: packet.type,
    remark: packet.memo,
    totalMoney: packet.total_money,
    totalNumber: packet.total_num,
  };
  return arrival.add('packet', sender.id, content, id);
}

// ── The conversion ────────────────────────────────────────────────────────────────────────────────────────────

/** Converts messages to the payload of the socket event "world msg2", and items of the world channel back. */
export const socketWorldMsgPolyfill = {
  toSocket(chat: Chat): Payload {
    const { id, sender, contentType } = chat;
    if (contentType !== ChatContentType.Recall) return { from: sender, msg: wrapped(outgoing, chat) };
    const from = Number.parseInt(sender, 10);
    return { from, msg: { id, msg_type: -1, sender: from } };
  },

  /**
   * Converts an item of the world channel. The message's id depends only on the item, so that all accounts on
   * a phone share one copy.
   */
  toChat(item: Payload, time?: number | null): Chat | Chat[] {
    const { pos: socketPos, status: socketStatus, cmd, data, msg } = item;
    const origin = { socketPos, socketStatus };
    if (cmd) {
      const arrival = new Arrival('world', ChatType.World, time ?? data.server_time * 1000, origin);
      const id = `wolrdEvent_${data.event_id}`;
      if (cmd === 'world_packet') return packetToChat(data, arrival, id);
      return cmd === 'world_system_message' ? noticeToChat(data.message, arrival, id) : [];
    }
    const from = memberId(item.from);
    const arrival = new Arrival('world', ChatType.World, time ?? msg.send_time, origin);
    return receive(incoming, msg.msg_type, arrival, from, msg.msg ?? {}, messageId(msg.id));
  },
};
