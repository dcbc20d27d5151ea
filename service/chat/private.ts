import type { Backend } from '../backend';
import { areFriends } from '../people';
import type { Member } from '../state';

interface SentMessage {
  from?: unknown;
  to: unknown;
  /** JSON text of `id`, `type` and `content`. */
  msg: string;
}

/** What `/control/messages` shows of messages without a text. */
const kinds: Record<number, string> = {
  2: '[picture]',
  3: '[gift]',
  4: '[voice]',
  6: '[video]',
  [-1]: '[recall]',
};

/** Stores a message and sends it to its receiver. */
export function deliver(backend: Backend, from: string, to: string, msg: string, at: number): void {
  const { id, type, content } = JSON.parse(msg);
  const text = String(content?.realText || content?.text || kinds[type] || '');
  backend.state.messages[keyOf(from, to, { id, type })] = { id: String(id), type, from, to, text, at };
  const data = { from: Number(from), to: Number(to), msg };
  backend.post.send(to, 'private msg', { data, datetime: at });
}

const keyOf = (from: string, to: string, { id, type }: { id: unknown; type: number }) =>
  `${from}>${to} ${type} ${id}`;

export function sendPrivate(backend: Backend, me: Member, data: SentMessage): string {
  const { state, clock } = backend;
  const to = String(data.to);
  // After a lost acknowledgement, phones send the message again. It isn't delivered twice, but acknowledged,
  // even if the members aren't friends any more.
  if (state.messages[keyOf(me.id, to, JSON.parse(data.msg))]) return 's';
  const receiver = state.members[to];
  if (!receiver || !(areFriends(backend, me.id, to) || me.assistant || receiver.assistant))
    return 'pm no relationship';
  if (receiver.banned !== undefined || state.blocks[to]?.includes(me.id)) return 'pm blocked';
  // The sender is the signed-in member, whatever the message claims.
  deliver(backend, me.id, to, data.msg, clock.stamp());
  return 's';
}
