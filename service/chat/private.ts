import type { Backend } from '../backend';
import { areFriends } from '../people';
import type { Member } from '../state';

interface Wire {
  from?: unknown;
  to: unknown;
  /** JSON text of `id`, `type` and `content`. */
  msg: string;
}

/** What the log shows of a message: its text, or which kind it is. */
const kinds: Record<number, string> = {
  2: '[picture]',
  3: '[gift]',
  4: '[voice]',
  6: '[video]',
  [-1]: '[recall]',
};

export function sendPrivate(backend: Backend, me: Member, data: Wire): string {
  const { state, post, clock } = backend;
  const to = String(data.to);
  const { id, type, content } = JSON.parse(data.msg);
  const receiver = state.members[to];
  if (!receiver || !(areFriends(backend, me.id, to) || me.assistant || receiver.assistant))
    return 'pm no relationship';
  if (receiver.banned !== undefined || state.blocks[to]?.includes(me.id)) return 'pm blocked';

  // A message whose answer got lost is sent again under the same id; its receiver needs it once.
  const key = `${me.id}>${to} ${type} ${id}`;
  if (state.messages[key]) return 's';

  const at = clock.stamp();
  const text = String(content?.realText || content?.text || kinds[type] || '');
  state.messages[key] = { id: String(id), type, from: me.id, to, text, at };
  // Whatever the device says: the sender is who is signed in.
  post.send(to, 'private msg', {
    data: { from: Number(me.id), to: Number(to), msg: data.msg },
    datetime: at,
  });
  return 's';
}
