import { SocketStatus } from '../../src/models/chat';
import type { Payload } from '../../src/models/payload';
import { prices } from '../areas/app';
import type { Backend } from '../backend';
import { pay } from '../money';
import { baseOf } from '../people';
import type { WorldItem } from '../records';
import { notFound } from '../refusal';
import type { Member } from '../state';

/**
 * The channel that every member reads. Its items have consecutive numbers (`pos`), so that phones notice if
 * they have missed some. Only a restart leaves a gap.
 */

const mostItems = 2000;

export function addToWorld(
  backend: Backend,
  item: Omit<WorldItem, 'pos' | 'status' | 'datetime'>,
): WorldItem {
  const { state, post, clock } = backend;
  const whole = { pos: state.worldNext++, status: SocketStatus.Normal, datetime: clock.stamp(), ...item };
  state.world.push(whole);
  if (state.world.length > mostItems) state.world.shift();
  post.broadcast('worldchat:msg', { data: [whole], isFetch: false });
  return whole;
}

export function worldNotice(backend: Backend, type: number, content: object): void {
  const data = {
    event_id: backend.store.newId(),
    server_time: backend.clock.seconds(),
    message: { type, content },
  };
  addToWorld(backend, { cmd: 'world_system_message', data });
}

const priceOf: Record<number, number> = {
  1: prices.worldchat_diamond_cost_1,
  8: prices.worldchat_diamond_cost_8,
};

/** The price depends on the kind of message. A message that is sent again is paid once. */
export function sendToWorld(backend: Backend, me: Member, { msg }: Payload) {
  const refuse = (error_message: string) => ({
    message: {
      error_message,
      text_least_diamond: prices.worldchat_diamond_cost_1,
      voice_least_diamond: prices.worldchat_diamond_cost_8,
    },
  });
  const known = backend.state.world.findLast((item) => item.from === me.id && item.msg?.id === msg.id);
  if (known) return { status: 1, pos: known.pos };
  const price = priceOf[Number(msg.msg_type)];
  if (price === undefined) return refuse('Unknown Type');
  if (me.info.flag_tourist_new) return refuse('U R Tourist');
  if (me.info.diamond < price) return refuse('Diamond Not Enough');
  pay(me, price);
  const item = addToWorld(backend, { from: me.id, msg: { ...msg, send_user: baseOf(backend, me) } });
  return { status: 1, pos: item.pos };
}

/** Sends the items from position `pos` on or, without one, the newest items. */
export function fetchWorld(backend: Backend, me: Member, { pos, limit }: Payload): void {
  const { world, worldNext } = backend.state;
  const most = Math.min(Number(limit) || 100, 100);
  const asked = pos === null || pos === undefined ? undefined : Number(pos);
  const data: Partial<WorldItem>[] =
    asked === undefined ? world.slice(-most) : world.filter((item) => item.pos >= asked).slice(0, most);
  // Some positions have no item: old items are deleted, and a restart leaves a gap. But a phone accepts only a
  // batch that begins at the requested `pos`, and then requests what follows the batch. So an empty item stands
  // for a missing one at the beginning and at the end of the batch.
  if (asked !== undefined && asked < worldNext) {
    const nothing = (pos: number) => ({ pos, cmd: 'nothing' });
    if (data[0]?.pos !== asked) data.unshift(nothing(asked));
    if (data.length < most && data.at(-1)!.pos! < worldNext - 1) data.push(nothing(worldNext - 1));
  }
  backend.post.send(me.id, 'worldchat:msg', { data, isFetch: true });
}

/** Changes an item's status, as a moderator does who deletes or restores a message. */
export function markWorldItem(backend: Backend, pos: number | undefined, status: SocketStatus): WorldItem {
  const item = backend.state.world.find((one) => one.pos === pos);
  if (!item) throw notFound('Message');
  item.status = status;
  item.changed_at = backend.clock.seconds();
  backend.post.news(2, { pos, status });
  return item;
}
