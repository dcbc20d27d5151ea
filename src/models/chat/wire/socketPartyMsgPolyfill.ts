import { session } from '../../../core/session';
import { formatMsgName } from '../../../utils/emoji/emoticons';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatSystemMsgType as Notice } from '../ChatSystemMsgType';
import { ChatContentType, ChatType, PackReceiveFlag } from '../enums';
import { localPaths } from '../files';
import { Arrival, type Incoming, neverSent, recalled, receive } from './Arrival';
import {
  audioContent,
  imageContent,
  memberId,
  mentionedIn,
  messageId,
  textContent,
  videoContent,
} from './received';

/**
 * How to read each kind of party message. The sender's phone sends its whole `Chat` record, but only the
 * content is used: with the other fields, a member could write into other conversations or under another
 * name.
 */
const incoming: Record<ChatContentType, Incoming[string]> = {
  [ChatContentType.Text]: ['text', (sent) => ({ ...textContent(sent), ...mentionedIn(sent.atUserIdList) })],
  [ChatContentType.Image]: ['image', imageContent],
  [ChatContentType.Audio]: ['audio', audioContent],
  [ChatContentType.Video]: ['video', videoContent],
  [ChatContentType.Recall]: recalled,
  ...neverSent,
};

// ── Notices ───────────────────────────────────────────────────────────────────────────────────────────────────

/**
 * For each number of a notice, its type and the fields that the phone adds. Number 3 is missing: it is a
 * red packet, not a notice.
 */
const notices: Record<number, [type: Notice, more?: Payload]> = {
  1: [Notice.PartyAutoCreate],
  2: [Notice.PartyStartNotify],
  4: [Notice.PartyKickOut],
  5: [Notice.PartyMemberQuit],
  6: [Notice.PartyAppointTimeModify],
  7: [Notice.PartyRelease],
  8: [Notice.PartySelfJoin],
  9: [Notice.PartyMemberSignUp],
  10: [Notice.PartyMemberJoin],
  11: [Notice.PartyOver],
  12: [Notice.PartyStart],
  13: [Notice.PartyPacketModify],
  14: [Notice.PartyAddressModify],
  15: [Notice.PartyOtherReceivePacket, { packReceiveFlag: PackReceiveFlag.OtherReceive }],
  16: [Notice.PacketRefunded],
};
const packet = 3;

function noticeToChat({ party_id, type, content, event_id }: Payload, time: unknown): Chat | Chat[] {
  const arrival = new Arrival(party_id, ChatType.Party, time, { event: event_id });
  if (type === packet) {
    const { sender, packet: sent } = content;
    return arrival.add('packet', sender.id, {
      packId: sent.id,
      type: sent.type,
      totalMoney: sent.total_money,
      remark: sent.memo,
    });
  }
  const notice = typeof type === 'number' ? notices[type] : undefined;
  if (!notice) return [];
  const [kind, more] = notice;
  return arrival.notice(kind, more ? { ...content, ...more } : content);
}

// ── The conversion ────────────────────────────────────────────────────────────────────────────────────────────

/** Converts party messages to the payload of the socket event "party:message", and back. */
export const socketPartyMsgPolyfill = {
  toSocket(chat: Chat): Payload {
    const content = { ...chat.content, ...localPaths };
    const text =
      chat.contentType === ChatContentType.Text
        ? { realText: chat.content.text, text: formatMsgName(chat.content.text ?? '') }
        : {};
    const userBase = session.selfStore.getUserBase();
    return { to: chat.target, msg: { ...chat, content: { ...content, ...text }, userBase } };
  },

  /** `payload` is a member's message; with `cmd` it is a notice of the service. */
  toChat(payload: Payload | undefined, time?: number | null): Chat | Chat[] {
    if (payload?.cmd) return payload.cmd === 'party_system_message' ? noticeToChat(payload, time) : [];
    if (!payload?.msg) return [];
    const { to, from, msg } = payload;
    // The service sets `from`, while a member's phone could write any sender into the record.
    const sender = memberId(from ?? msg.sender);
    const arrival = new Arrival(to, ChatType.Party, time);
    return receive(incoming, msg.contentType, arrival, sender, msg.content ?? {}, messageId(msg.id));
  },
};
