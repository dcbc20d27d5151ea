import { createStores } from '../../../core/registry';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import type { Payload } from '../../payload';
import type { ChatSystemMsgType } from '../ChatSystemMsgType';
import { type Build, chatBuilder } from '../chatBuilder';
import type {
  AudioContent,
  ChatContents,
  GiftContent,
  ImageContent,
  PacketContent,
  TextContent,
  VideoContent,
} from '../content';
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

  private make<Kind extends ChatContentType>(
    build: Build<Kind>,
    sender: Id,
    content: ChatContents[Kind],
    id = this.eventId(),
  ) {
    const { socketPos, socketStatus } = this.origin;
    const status = ChatStatus.Success;
    return build(this.target, this.type, sender, content, this.time, status, id, socketPos, socketStatus);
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

  text(sender: Id, content: TextContent, id?: Id) {
    return this.make(chatBuilder.buildText, sender, content, id);
  }

  image(sender: Id, content: ImageContent, id?: Id) {
    return this.make(chatBuilder.buildImage, sender, content, id);
  }

  audio(sender: Id, content: AudioContent, id?: Id) {
    return this.make(chatBuilder.buildAudio, sender, content, id);
  }

  video(sender: Id, content: VideoContent, id?: Id) {
    return this.make(chatBuilder.buildVideo, sender, content, id);
  }

  gift(sender: Id, content: GiftContent, id?: Id) {
    // Without an id it gets the one that both phones build from the gift's record.
    return this.make(chatBuilder.buildGift, sender, content, id ?? '');
  }

  packet(sender: Id, content: PacketContent, id?: Id) {
    return this.make(chatBuilder.buildPacket, sender, content, id);
  }

  notice(type: ChatSystemMsgType, data: Payload | undefined, sender: Id = 'system', id?: Id) {
    return this.make(chatBuilder.buildSystem, sender, { type, data }, id);
  }

  /** `id` names the message that is taken back. */
  recall(sender: Id, id: Id) {
    return this.make(chatBuilder.recall, sender, {}, id);
  }
}

/** For each kind that can be sent: its number on the wire, and its content there. */
export type Sending = {
  [Kind in ChatContentType]?: [wireType: number, content: (content: ChatContents[Kind]) => Payload];
};

/** What the service or another phone names as a kind: nothing but the rows of the table counts. */
export const rowOf = <Table extends object>(table: Table, kind: unknown): Table[keyof Table] | undefined =>
  Object.hasOwn(table, String(kind)) ? table[String(kind) as keyof Table] : undefined;

export const selfId = (): string => createStores().selfStore.userInfo!.id;
