import { session } from '../../../core/session';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import type { ChatSystemMsgType } from '../ChatSystemMsgType';
import { type Build, chatBuilder } from '../chatBuilder';
import type { ChatContents, GiftContent } from '../content';
import { ChatContentType, ChatStatus, type ChatType, type SocketStatus } from '../enums';

type Id = string | number;

interface Origin {
  /** The id of the service's event from which the messages are built. */
  event?: Id;
  socketPos?: number;
  socketStatus?: SocketStatus;
}

const noOrigin: Origin = {};

const builders = {
  text: chatBuilder.buildText,
  image: chatBuilder.buildImage,
  audio: chatBuilder.buildAudio,
  video: chatBuilder.buildVideo,
  gift: chatBuilder.buildGift,
  packet: chatBuilder.buildPacket,
  system: chatBuilder.buildSystem,
  recall: chatBuilder.recall,
};
type Builders = typeof builders;

/** Builds the messages that one event or payload brings into a conversation. */
export class Arrival {
  private readonly time: number;
  private made = 0;

  constructor(
    private readonly target: Id,
    private readonly type: ChatType,
    time: unknown,
    private readonly origin: Origin = noOrigin,
  ) {
    if (!/^(\d+|world)$/.test(String(target))) throw new Error('no conversation has the id that came');
    this.time = TimeUtils.happened(time);
  }

  add<Kind extends keyof Builders>(
    kind: Kind,
    sender: Id,
    content: Parameters<Builders[Kind]>[3],
    id: Id | undefined = this.eventId(),
  ): Chat {
    const { target, type, time, origin } = this;
    const build = builders[kind] as Build<ChatContentType>;
    const { socketPos, socketStatus } = origin;
    const status = ChatStatus.Success;
    return build(target, type, sender, content, time, status, id, socketPos, socketStatus) as Chat;
  }

  /**
   * Adds the message of a gift. Without `id`, the message's id is built from that of the gift's record.
   */
  gift(sender: Id, content: GiftContent, id: Id = ''): Chat {
    return this.add('gift', sender, content, id);
  }

  notice(type: ChatSystemMsgType, data: Payload | undefined, sender: Id = 'system', id?: Id): Chat {
    return this.add('system', sender, { type, data }, id);
  }

  /**
   * Returns an id that is the same whenever the service repeats the event, so that no message is stored
   * twice. It repeats an event until the app has acknowledged it.
   */
  private eventId(): Id | undefined {
    const { event } = this.origin;
    this.made += 1;
    return event === undefined ? undefined : `event_${event}_${this.target}_${this.made}`;
  }
}

/** For each kind of received message, by its number: what to build, and how to read the content. */
export type Incoming = Record<string, [kind: keyof Builders, read: (sent: Payload) => object] | undefined>;

export const receive = (
  table: Incoming,
  kind: unknown,
  arrival: Arrival,
  from: Id,
  sent: Payload,
  id?: Id,
) => {
  const row = rowOf(table, kind);
  return row ? arrival.add(row[0], from, row[1](sent), id) : [];
};

/** A recall has no content: its id names the message that is recalled. */
export const recalled: Incoming[string] = ['recall', () => ({})];

/**
 * For each kind of message, the number and the content with which it is sent; `undefined` where members can't
 * send it.
 */
export type Sending = {
  [Kind in ChatContentType]:
    | [wireType: number, content: (content: ChatContents[Kind]) => Payload]
    | undefined;
};

/** The kinds of message that members can't send: the service sends them, or each phone builds them itself. */
export const neverSent = {
  [ChatContentType.Gift]: undefined,
  [ChatContentType.Packet]: undefined,
  [ChatContentType.System]: undefined,
  [ChatContentType.VideoCallClose]: undefined,
};

export function toWire(table: Sending, { contentType, content }: Chat): [wireType: number, content: Payload] {
  const row = rowOf(table, contentType);
  if (!row) throw new Error('not support contentType');
  return [row[0], row[1](content as never)];
}

/**
 * The record in which messages to clubs and to the world channel are sent. Installed versions of the app read
 * these fields: none may be removed.
 */
export function wrapped(table: Sending, chat: Chat): Payload {
  const [msg_type, msg] = toWire(table, chat);
  return {
    id: chat.id,
    send_user: session.selfStore.getUserBase(),
    other_id: chat.target,
    chat_type: chat.type,
    msg,
    msg_type,
    send_time: chat.createTime,
    create_time: chat.createTime,
    send_status: 1,
    chat_bubble_flag: false,
    bubble_read_status: 1,
  };
}

/**
 * Returns the value of `table` for a key that came from the service or another phone. Ignores inherited
 * properties, such as "constructor".
 */
export const rowOf = <Table extends object>(table: Table, kind: unknown): Table[keyof Table] | undefined =>
  Object.hasOwn(table, String(kind)) ? table[String(kind) as keyof Table] : undefined;

export const selfId = (): string => session.selfStore.userInfo!.id;
