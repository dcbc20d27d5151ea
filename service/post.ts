import type { Socket } from 'socket.io';
import { splitNames } from '../src/utils/text/splitNames';
import type { Clock } from './clock';
import type { Waiting } from './state';
import type { Store } from './store';

/**
 * The batches that deliver an event later to a member who was offline. Events without a batch are only for
 * connected members: badges, for instance, are requested at every start anyway.
 */
const batchesOf: Record<string, string[]> = {
  'private msg': ['msg offline'],
  'club msg': ['club offline'],
  // Phones handle packets and notices of clubs as chat messages and as notifications: they need both batches.
  group_packet: ['club offline', 'event offline'],
  club_system_message: ['club offline', 'event offline'],
  'party:message': ['party:offline'],
  party_system_message: ['party:offline'],
  'space msg': ['space offline'],
  rtc: ['rtc:offline'],
};
for (const event of splitNames(`
  ban verified_user user_tourist user_tourist_overdue modify_approved pay_result withdraw_result
  back_packet back_diamond user_diamonds_arrival webpay_buy_card gift_coupon new_friend_apply delete_friend
  become_friend send_gift apply_for_club apply_for_club_notice_assi invite_into_club
  apply_for_club_approved invite_into_club_approved removed_out_from_club club_released club_changed
  group_packet_expire club_task_submit_result new_protection party_application party_changed
  world_moment_msg new_person_task_available introduce_apply introduce_apply_result personal_task_submit
  personal_task_submit_approved
`))
  batchesOf[event] = ['event offline'];

/**
 * Returns the time of an event in milliseconds. It is the same whether the event is delivered alone or in a
 * batch, because phones sort by it.
 */
const timeOf = ({ data, at }: Waiting): number => {
  const { datetime, server_time } = (data ?? {}) as { datetime?: number; server_time?: number };
  return datetime ?? (server_time ? server_time * 1000 : at);
};

const asBatchItem: Record<string, (waiting: Waiting) => unknown> = {
  'msg offline': ({ data }) => data,
  'club offline': (waiting) => {
    const item = { data: waiting.data, datetime: timeOf(waiting) };
    return waiting.event === 'club msg' ? item : { cmd: waiting.event, ...item };
  },
  'party:offline': (waiting) =>
    waiting.event === 'party:message'
      ? waiting.data
      : { ...(waiting.data as object), cmd: waiting.event, timestamp: timeOf(waiting) },
  'event offline': ({ event, data }) => ({ event, data }),
  'rtc:offline': ({ data }) => data,
  'space offline': ({ data }) => data,
};

/** The most characters in one socket message. At 100 MiB, clients in Node.js would disconnect each time. */
const largestPacket = 10_000_000;

/** Splits missed events into parts that each fit into one socket message, the oldest first. */
function inPackets(due: Waiting[]): Waiting[][] {
  const packets: Waiting[][] = [];
  let size = 0;
  for (const waiting of due) {
    const own = JSON.stringify(waiting).length;
    size += own;
    if (!packets.length || size > largestPacket) {
      packets.push([]);
      size = own;
    }
    packets.at(-1)!.push(waiting);
  }
  return packets;
}

/**
 * How many milliseconds the service waits for a signed-out device to acknowledge its last event. When a test
 * swaps two events (see `swap`), the first one waits as long for the second.
 */
const patience = 1000;

/** The network faults to simulate on a member's connection, as requested through `/control/sockets`. */
interface Trouble {
  refuse: boolean;
  repeat: number;
  /** How many of the next events to the member are swapped: of each two, the second one is sent first. */
  swap: number;
  /** Sends the first of two swapped events, which waits until the second one has been sent. */
  held?: () => void;
  /** How many of the next events from the member are dropped. `lost` contains them. */
  loseRequest: number;
  /** How many of the next events from the member are handled, but not acknowledged. */
  loseAnswer: number;
  lost: unknown[];
}

/** Sends events to connected members at once, and to others when they connect. */
export class Post {
  private readonly sockets = new Map<string, Socket>();
  private readonly troubles = new Map<string, Trouble>();

  constructor(
    private readonly store: Store,
    private readonly clock: Clock,
  ) {}

  trouble(member: string): Trouble {
    let trouble = this.troubles.get(member);
    if (!trouble) {
      trouble = { refuse: false, repeat: 0, swap: 0, loseRequest: 0, loseAnswer: 0, lost: [] };
      this.troubles.set(member, trouble);
    }
    return trouble;
  }

  clearTroubles(): void {
    this.troubles.clear();
  }

  connected(member: string): boolean {
    return this.sockets.has(member);
  }

  connectedMembers(): string[] {
    return [...this.sockets.keys()];
  }

  /** Sends an event. If it has a batch (see `batchesOf`), it is stored until it is acknowledged. */
  send(member: string, event: string, data: unknown, acknowledged?: () => void): void {
    const batches = batchesOf[event];
    const waiting = { id: this.store.newId(), event, data, at: this.clock.now(), batches: batches ?? [] };
    if (batches) {
      this.store.state.waiting[member] ??= {};
      this.store.state.waiting[member][waiting.id] = waiting;
      this.store.changed();
    }
    this.transmit(member, event, data, () => {
      delete this.store.state.waiting[member]?.[waiting.id];
      this.store.changed();
      acknowledged?.();
    });
  }

  /** Sends an event with an id and the time in seconds, as phones expect them in a notification. */
  notify(member: string, event: string, data: object): void {
    this.send(member, event, { event_id: this.store.newId(), server_time: this.clock.seconds(), ...data });
  }

  /** Sends a command inside a private message. Phones show its result in the conversation with `from`. */
  command(member: string, cmd: string, from: string, data: object): void {
    const at = this.clock.stamp();
    const whole = { event_id: this.store.newId(), server_time: Math.floor(at / 1000), ...data };
    this.send(member, 'private msg', { data: { cmd, from: Number(from), data: whole }, datetime: at });
  }

  /** Sends an event to every connected member. */
  broadcast(event: string, data: unknown): void {
    for (const member of this.sockets.keys()) this.send(member, event, data);
  }

  /** Sends an announcement of the service to `readers`. `type` is the kind of announcement. */
  news(type: number, content: object | undefined, readers = this.connectedMembers()): void {
    const server_time = this.clock.seconds();
    for (const member of readers) this.send(member, 'online_broadcast', { type, content, server_time });
  }

  open(member: string, socket: Socket): void {
    this.sockets.get(member)?.disconnect(true);
    this.sockets.set(member, socket);
    socket.on('disconnect', () => {
      if (this.sockets.get(member) === socket) this.sockets.delete(member);
    });
    this.bringMissed(member, socket);
  }

  /** Sends a last event to a device whose sign-in has ended, and disconnects it. */
  dismiss(member: string, event: string, data: unknown): void {
    const socket = this.sockets.get(member);
    if (!socket) return;
    this.sockets.delete(member);
    const end = () => {
      clearTimeout(late);
      socket.disconnect(true);
    };
    const late = setTimeout(end, patience);
    socket.emit(event, data, end);
  }

  /** Disconnects a member as a service does before it restarts. */
  close(member: string): void {
    this.sockets.get(member)?.disconnect(true);
  }

  /** Closes the connection as a lost network does: the client connects again by itself. */
  cut(member: string): void {
    this.sockets.get(member)?.conn.close(true);
  }

  private bringMissed(member: string, socket: Socket): void {
    const missed = Object.values(this.store.state.waiting[member] ?? {});
    for (const [batch, asItem] of Object.entries(asBatchItem)) {
      const due = missed.filter(({ batches }) => batches.includes(batch));
      for (const packet of inPackets(due)) {
        // Clients handle each batch from its last item to its first, except for "space offline".
        const ordered = batch === 'space offline' ? packet : packet.toReversed();
        socket.emit(batch, ordered.map(asItem), () => this.arrived(member, packet, batch));
      }
    }
  }

  private transmit(member: string, event: string, data: unknown, acknowledged: () => void): void {
    const socket = this.sockets.get(member);
    if (!socket) return;
    const emit = () => void socket.emit(event, data, acknowledged);
    const trouble = this.trouble(member);
    if (trouble.swap > 0) {
      trouble.swap--;
      if (trouble.held) {
        emit();
        trouble.held();
      } else {
        trouble.held = () => {
          clearTimeout(alone);
          trouble.held = undefined;
          emit();
        };
        const alone = setTimeout(trouble.held, patience);
      }
      return;
    }
    emit();
    if (trouble.repeat > 0) {
      trouble.repeat--;
      emit();
    }
  }

  private arrived(member: string, due: Waiting[], batch: string): void {
    for (const waiting of due) {
      waiting.batches = waiting.batches.filter((name) => name !== batch);
      if (!waiting.batches.length) delete this.store.state.waiting[member]?.[waiting.id];
    }
    this.store.changed();
  }
}
