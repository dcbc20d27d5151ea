import { formatMsgName } from '../../../utils/emoji/emoticons';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatContentType, ChatType } from '../enums';
import { Arrival, rowOf, type Sending } from './Arrival';
import { calcTotalTicket, commandToChats } from './privateCommands';
import { memberId, messageId, oldGiftContent, textContent } from './received';
import { audioFromWire, audioToWire, imageFromWire, videoFromWire, videoToWire } from './wireMedia';

/** How each kind travels. Phones out there read these fields, so none may go, not even the empty ones. */
const outgoing: Sending = {
  [ChatContentType.Text]: [1, ({ text = '' }) => ({ text: formatMsgName(text), realText: text })],
  [ChatContentType.Image]: [
    2,
    ({ thumbnailUrl, originUrl, width, height, fileType, fileId }) => ({
      status: 1,
      thumbnail: thumbnailUrl,
      thumbnail_local: null,
      origin: originUrl,
      origin_local: null,
      origin_w: width,
      origin_h: height,
      show_w: null,
      show_h: null,
      fileType,
      fileId,
    }),
  ],
  [ChatContentType.Audio]: [4, (audio) => ({ status: 2, audioLocalUrl: null, ...audioToWire(audio, 'aac') })],
  [ChatContentType.Video]: [6, (video) => ({ status: 1, ...videoToWire(video) })],
  [ChatContentType.Recall]: [-1, () => ({})],
};

/** What arrives, by its wire type. */
const incoming: Record<string, (arrival: Arrival, from: string, content: Payload, id?: string) => Chat> = {
  1: (arrival, from, content, id) => arrival.text(from, textContent(content), id),
  2: (arrival, from, content, id) => arrival.image(from, imageFromWire(content), id),
  3: (arrival, from, content, id) => arrival.gift(from, oldGiftContent(content), `oldgift_${id}`),
  4: (arrival, from, content, id) => arrival.audio(from, audioFromWire(content), id),
  6: (arrival, from, content, id) => arrival.video(from, videoFromWire(content), id),
  [-1]: (arrival, from, _content, id) => arrival.recall(from, id!),
};

/** Private messages between their record and the "private msg" that carries them. */
export const socketPrivateMsgPolyfill = {
  toSocket({ id, owner, target, contentType, content }: Chat): Payload {
    const way = rowOf(outgoing, contentType);
    if (!way) throw new Error('not support contentType');
    const [type, toWire] = way;
    return {
      from: Number.parseInt(owner, 10),
      to: Number.parseInt(target, 10),
      msg: JSON.stringify({ id, type, content: toWire(content as never) }),
    };
  },

  /** `wire` is a member's message, or a command by which the service tells of gifts, friends and tasks. */
  toChat(wire: Payload, time: number): Chat | Chat[] {
    if (wire.cmd) return commandToChats(wire, time);
    const { id, type, content } = JSON.parse(wire.msg);
    const from = memberId(wire.from);
    const arrival = new Arrival(from, ChatType.Private, time);
    return rowOf(incoming, type)?.(arrival, from, content, messageId(id)) ?? [];
  },

  calcTotalTicket,
};
