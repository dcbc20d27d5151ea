import { formatMsgName } from '../../../utils/emoji/emoticons';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import { ChatContentType, ChatType } from '../enums';
import { Arrival, type Incoming, neverSent, recalled, receive, type Sending, toWire } from './Arrival';
import { calcTotalTicket, commandToChats } from './privateCommands';
import { memberId, messageId, oldGiftContent, textContent } from './received';
import { audioFromWire, audioToWire, imageFromWire, videoFromWire, videoToWire } from './wireMedia';

/**
 * How each kind of message is sent. Installed versions of the app read these fields: none may be removed, not
 * even the empty ones.
 */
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
  ...neverSent,
};

const oldGift = 3;

const incoming: Incoming = {
  1: ['text', textContent],
  2: ['image', imageFromWire],
  [oldGift]: ['gift', oldGiftContent],
  4: ['audio', audioFromWire],
  6: ['video', videoFromWire],
  [-1]: recalled,
};

/** Converts private messages to the payload of the socket event "private msg", and back. */
export const socketPrivateMsgPolyfill = {
  toSocket(chat: Chat): Payload {
    const [type, content] = toWire(outgoing, chat);
    return {
      from: Number.parseInt(chat.owner, 10),
      to: Number.parseInt(chat.target, 10),
      msg: JSON.stringify({ id: chat.id, type, content }),
    };
  },

  /** `wire` is a member's message, or a command by which the service tells of gifts, friends and tasks. */
  toChat(wire: Payload, time: number): Chat | Chat[] {
    if (wire.cmd) return commandToChats(wire, time);
    const { id, type, content } = JSON.parse(wire.msg);
    const from = memberId(wire.from);
    const arrival = new Arrival(from, ChatType.Private, time);
    return receive(
      incoming,
      type,
      arrival,
      from,
      content,
      type === oldGift ? `oldgift_${messageId(id)}` : messageId(id),
    );
  },

  calcTotalTicket,
};
