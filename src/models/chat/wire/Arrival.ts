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
  /** The event of the service that the messages come from. */
  event?: Id;
  socketPos?: number;
  socketStatus?: SocketStatus;
}

const nowhere: Origin = {};

const builders = {
  text: chatBuilder.buildText,
  image: chatBuilder.buildImage,
  audio: chatBuilder.buildAudio,
  video: chatBuilder.buildVideo,
  gift: chatBuilder.buildGift,
  packet: chatBuilder.buildPacket,
  system: chatBuilder.buildSystem,
  /** Its id names the message that is taken back. */
  recall: chatBuilder.recall,
};
type Builders = typeof builders;

/** Makes the messages that came into one conversation at one time. */
export class Arrival {
  private readonly time: number;
  private made = 0;

  constructor(
    private readonly target: Id,
    private readonly type: ChatType,
    time: unknown,
    private readonly origin: Origin = nowhere,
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

  /** Without an id it gets the one that both phones build from the gift's record. */
  gift(sender: Id, content: GiftContent, id: Id = ''): Chat {
    return this.add('gift', sender, content, id);
  }

  notice(type: ChatSystemMsgType, data: Payload | undefined, sender: Id = 'system', id?: Id): Chat {
    return this.add('system', sender, { type, data }, id);
  }

  /**
   * The service repeats an event until it hears that it was dealt with. Should the app end before it says so, the
   * second copy makes messages with the same ids, and none stands there twice.
   */
  private eventId(): Id | undefined {
    const { event } = this.origin;
    this.made += 1;
    return event === undefined ? undefined : `event_${event}_${this.target}_${this.made}`;
  }
}

/** What members write, by its number on the wire: as what it arrives, and what is taken of it. */
export type Incoming = Record<string, [kind: keyof Builders, read: (sent: Payload) => object] | undefined>;

export const taken = (table: Incoming, kind: unknown, arrival: Arrival, from: Id, sent: Payload, id?: Id) => {
  const row = rowOf(table, kind);
  return row ? arrival.add(row[0], from, row[1](sent), id) : [];
};

/** Nothing but the id says which message is taken back. */
export const recalled: Incoming[string] = ['recall', () => ({})];

/** For each kind its number on the wire, and its content there; nothing where members can't send it. */
export type Sending = {
  [Kind in ChatContentType]:
    | [wireType: number, content: (content: ChatContents[Kind]) => Payload]
    | undefined;
};

/** The service tells of these, or each phone makes them itself. */
export const neverSent = {
  [ChatContentType.Gift]: undefined,
  [ChatContentType.Packet]: undefined,
  [ChatContentType.System]: undefined,
  [ChatContentType.VideoCallClose]: undefined,
};

export function toWire(table: Sending, { contentType, content }: Chat): [wireType: number, content: Payload] {
  const way = rowOf(table, contentType);
  if (!way) throw new Error('not support contentType');
  return [way[0], way[1](content as never)];
}

/** How clubs and the world channel wrap what is sent. Phones out there read these fields, so none may go. */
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

/** What the service or another phone names as a kind: nothing but the rows of the table counts. */
export const rowOf = <Table extends object>(table: Table, kind: unknown): Table[keyof Table] | undefined =>
  Object.hasOwn(table, String(kind)) ? table[String(kind) as keyof Table] : undefined;

export const selfId = (): string => session.selfStore.userInfo!.id;
