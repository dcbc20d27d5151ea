import { formatMsgName } from '../../../utils/emoji/emoticons';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatContentType, ChatType, PackType } from '../enums';
import { imageUtil } from '../imageUtil';
import { Arrival, type Incoming, neverSent, recalled, receive, type Sending, wrapped } from './Arrival';
import { clubNoticeToChats } from './clubNotices';
import { memberId, mentionedIn, messageId, submission, textContent } from './received';
import { audioFromWire, audioToWire, imageFromWire, videoFromWire, videoToWire } from './wireMedia';

const outgoing: Sending = {
  [ChatContentType.Text]: [
    1,
    ({ text = '', atUserIdList }) => ({
      text: formatMsgName(text),
      realText: text,
      atUserIdArr: atUserIdList,
    }),
  ],
  [ChatContentType.Image]: [
    2,
    ({ thumbnailUrl, originUrl, width = 0, height = 0, clubTaskSubmit, fileType, fileId }) => {
      const scale = imageUtil.getImageSizeScale(width, height);
      return {
        thumbnail: thumbnailUrl,
        origin: originUrl,
        origin_w: width,
        origin_h: height,
        show_w: width * scale,
        show_h: height * scale,
        clubTaskSubmit,
        fileType,
        fileId,
      };
    },
  ],
  [ChatContentType.Audio]: [8, (audio) => audioToWire(audio, 'acc')],
  [ChatContentType.Video]: [
    9,
    (video) => ({
      ...videoToWire(video),
      clubTaskSubmit: video.clubTaskSubmit,
      clubAdventureGameSubmit: video.clubAdventureGameSubmit,
    }),
  ],
  [ChatContentType.Recall]: [-1, () => ({})],
  ...neverSent,
};

const incoming: Incoming = {
  1: ['text', (sent) => ({ ...textContent(sent), ...mentionedIn(sent.atUserIdArr) })],
  2: ['image', (sent) => ({ ...imageFromWire(sent), clubTaskSubmit: submission(sent.clubTaskSubmit) })],
  8: ['audio', audioFromWire],
  9: [
    'video',
    (sent) => ({
      ...videoFromWire(sent),
      clubTaskSubmit: submission(sent.clubTaskSubmit),
      clubAdventureGameSubmit: submission(sent.clubAdventureGameSubmit),
    }),
  ],
  [-1]: recalled,
};

function packetToChat({ club_id, sender, packet, memo, message_no, event_id }: Payload, time: number): Chat {
  const isAdventure = Number(packet.type) === PackType.Adventure;
  const { adventure_type, punish_number: punish_num } = packet;
  const content = {
    packId: packet.id,
    type: packet.type,
    remark: memo,
    totalMoney: packet.total_money,
    extraInfo: isAdventure ? { adventure_type, punish_num } : {},
  };
  return new Arrival(club_id, ChatType.Club, time, { event: event_id }).add(
    'packet',
    sender.id,
    content,
    message_no,
  );
}

/** Converts club messages to the payload of the socket event "club msg", and back. */
export const socketClubMsgPolyfill = {
  toSocket(chat: Chat): Payload {
    const idOf = (id: string) => (chat.contentType === ChatContentType.Recall ? Number.parseInt(id, 10) : id);
    return { from: idOf(chat.owner), to: idOf(chat.target), msg: wrapped(outgoing, chat) };
  },

  /** `wire` is a member's message; with `cmd` it is a red packet or a notice of the service. */
  toChat(wire: Payload, time: number): Chat | Chat[] | undefined {
    if (wire.cmd === 'group_packet') return packetToChat(wire, time);
    if (wire.cmd === 'club_system_message') return clubNoticeToChats(wire, time);
    const { to, msg } = wire;
    const from = memberId(wire.from);
    const arrival = new Arrival(to, ChatType.Club, time);
    return receive(incoming, msg.msg_type, arrival, from, msg.msg, messageId(msg.id));
  },
};
