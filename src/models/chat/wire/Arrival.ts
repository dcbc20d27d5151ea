import { createStores } from '../../../core/registry';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import type { Payload } from '../../payload';
import type { Chat } from '../Chat';
import type { ChatSystemMsgType } from '../ChatSystemMsgType';
import { type Build, chatBuilder } from '../chatBuilder';
import type { ChatContents, GiftContent } from '../content';
import { type ChatContentType, ChatStatus, type ChatType, type SocketStatus } from '../enums';

type Id = string | number;

interface Origin {
  /** The event of the service that the messages come from. */
  event?: Id;
  socketPos?: number;
  socketStatus?: SocketStatus;
}

const nowhere: Origin = {};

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

  private by =
    <Kind extends ChatContentType>(build: Build<Kind>) =>
    (sender: Id, content: ChatContents[Kind], id: Id | undefined = this.eventId()) => {
      const { socketPos, socketStatus } = this.origin;
      const status = ChatStatus.Success;
      return build(this.target, this.type, sender, content, this.time, status, id, socketPos, socketStatus);
    };

  readonly text = this.by(chatBuilder.buildText);
  readonly image = this.by(chatBuilder.buildImage);
  readonly audio = this.by(chatBuilder.buildAudio);
  readonly video = this.by(chatBuilder.buildVideo);
  readonly packet = this.by(chatBuilder.buildPacket);
  /** `id` names the message that is taken back. */
  readonly recall = this.by(chatBuilder.recall);
  private readonly system = this.by(chatBuilder.buildSystem);
  private readonly present = this.by(chatBuilder.buildGift);

  /** Without an id it gets the one that both phones build from the gift's record. */
  gift = (sender: Id, content: GiftContent, id: Id = '') => this.present(sender, content, id);

  notice = (type: ChatSystemMsgType, data: Payload | undefined, sender: Id = 'system', id?: Id) =>
    this.system(sender, { type, data }, id);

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
export type Incoming = Record<
  string,
  [kind: 'text' | 'image' | 'audio' | 'video' | 'gift' | 'recall', read: (sent: Payload) => object]
>;

export const taken = (table: Incoming, kind: unknown, arrival: Arrival, from: Id, sent: Payload, id?: Id) => {
  const row = rowOf(table, kind);
  return row ? (arrival[row[0]](from, row[1](sent) as never, id) as Chat) : [];
};

/** Nothing but the id says which message is taken back. */
export const recalled: Incoming[string] = ['recall', () => ({})];

/** For each kind that can be sent: its number on the wire, and its content there. */
export type Sending = {
  [Kind in ChatContentType]?: [wireType: number, content: (content: ChatContents[Kind]) => Payload];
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
    send_user: createStores().selfStore.getUserBase(),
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

export const selfId = (): string => createStores().selfStore.userInfo!.id;
