import { createStores } from '../../../core/registry';
import { formatMsgName } from '../../../utils/emoji/emoticons';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatContentType, ChatType, PackType } from '../enums';
import { imageUtil } from '../imageUtil';
import { Arrival, rowOf, type Sending } from './Arrival';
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
};

const incoming: Record<string, (arrival: Arrival, from: string, content: Payload, id?: string) => Chat> = {
  1: (arrival, from, content, id) =>
    arrival.text(from, { ...textContent(content), ...mentionedIn(content.atUserIdArr) }, id),
  2: (arrival, from, content, id) =>
    arrival.image(
      from,
      { ...imageFromWire(content), clubTaskSubmit: submission(content.clubTaskSubmit) },
      id,
    ),
  8: (arrival, from, content, id) => arrival.audio(from, audioFromWire(content), id),
  9: (arrival, from, content, id) =>
    arrival.video(
      from,
      {
        ...videoFromWire(content),
        clubTaskSubmit: submission(content.clubTaskSubmit),
        clubAdventureGameSubmit: submission(content.clubAdventureGameSubmit),
      },
      id,
    ),
  [-1]: (arrival, from, _content, id) => arrival.recall(from, id!),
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
  return new Arrival(club_id, ChatType.Club, time, { event: event_id }).packet(
    sender.id,
    content,
    message_no,
  );
}

/** Club messages between their record and the "club msg" that carries them. */
export const socketClubMsgPolyfill = {
  toSocket({ id, owner, target, type, createTime, contentType, content }: Chat): Payload {
    const way = rowOf(outgoing, contentType);
    if (!way) throw new Error('not support contentType');
    const [msg_type, toWire] = way;
    const isRecall = contentType === ChatContentType.Recall;
    return {
      from: isRecall ? Number.parseInt(owner, 10) : owner,
      to: isRecall ? Number.parseInt(target, 10) : target,
      msg: {
        id,
        send_user: createStores().selfStore.getUserBase(),
        other_id: target,
        chat_type: type,
        msg: toWire(content as never),
        msg_type,
        send_time: createTime,
        send_status: 1,
        chat_bubble_flag: false,
        create_time: createTime,
        bubble_read_status: 1,
      },
    };
  },

  /** `wire` is a member's message; with `cmd` it is a red packet or a notice of the service. */
  toChat(wire: Payload, time: number): Chat | Chat[] | undefined {
    if (wire.cmd === 'group_packet') return packetToChat(wire, time);
    if (wire.cmd === 'club_system_message') return clubNoticeToChats(wire, time);
    const { to, msg } = wire;
    const from = memberId(wire.from);
    const arrival = new Arrival(to, ChatType.Club, time);
    return rowOf(incoming, msg.msg_type)?.(arrival, from, msg.msg, messageId(msg.id)) ?? [];
  },
};
