import type { Chat, ChatType } from '../models/chat';
import { canBeOvertaken, placeOf, reach } from '../models/chat/placeOf';
import type { Transaction } from '../platform/database/types';
import { conversation, newestFirst } from './chatSql';

type Placed = Pick<Chat, 'sender' | 'createTime' | 'contentType'> & { rowid: number };

/** What one batch brought into one conversation. */
class Arrivals {
  readonly owner: string;
  readonly target: string;
  readonly type: ChatType;
  readonly placed: Placed[] = [];
  /** The first time of each sender. */
  readonly earliest = new Map<string, number>();
  private readonly latest = new Map<string, number>();
  /** A sender's later message came before an earlier one. */
  isMixed = false;

  constructor({ owner, target, type }: Chat) {
    this.owner = owner;
    this.target = target;
    this.type = type;
  }

  add({ sender, createTime, contentType }: Chat, rowid: number): void {
    this.placed.push({ sender, createTime, contentType, rowid });
    if (!canBeOvertaken({ sender, contentType })) return;
    const latest = this.latest.get(sender);
    if (latest === undefined) this.earliest.set(sender, createTime);
    else if (createTime < latest) {
      this.isMixed = true;
      this.earliest.set(sender, Math.min(createTime, this.earliest.get(sender)!));
    }
    this.latest.set(sender, Math.max(createTime, latest ?? createTime));
  }
}

/** Almost always none: one question for all conversations finds that out. */
async function outOfOrder(sql: Transaction, conversations: Arrivals[], first: number): Promise<Arrivals[]> {
  const senders = conversations.flatMap(({ owner, target, type, earliest }, index) =>
    [...earliest].map(([sender, time]) => [index, owner, target, type, sender, time]),
  );
  const overtaken = await sql.all<{ place: number }>(
    `select value->>0 place from json_each(?) where exists (
       select 1 from (
         select sender, createTime from Chat where owner = value->>1 and target = value->>2 and +type = value->>3
           and rowid < ? ${newestFirst} limit ?
       ) where sender = value->>4 and createTime > value->>5)`,
    [JSON.stringify(senders), first, reach],
  );
  const places = new Set(overtaken.map(({ place }) => place));
  return conversations.filter(({ isMixed }, index) => isMixed || places.has(index));
}

async function move(sql: Transaction, before: Placed[], arrived: Placed[]): Promise<void> {
  const inOrder = [...before];
  for (const chat of arrived) inOrder.splice(placeOf(chat, inOrder), 0, chat);
  const rowids = [...before, ...arrived].map(({ rowid }) => rowid);
  const moved = inOrder.map(({ rowid }, at) => [rowid, rowids[at]]).filter(([from, to]) => from !== to);
  // First out of the way: two rows can't share an id even for a moment.
  for (const [from] of moved) await sql.run('update Chat set rowid = ? where rowid = ?', [-from, from]);
  for (const [from, to] of moved) await sql.run('update Chat set rowid = ? where rowid = ?', [to, -from]);
}

/**
 * Conversations stand in the order in which messages were stored. One that was overtaken on its way takes its place
 * before the later ones of its sender. `fresh` are the rows stored last.
 */
export async function putInOrder(sql: Transaction, fresh: Chat[]): Promise<void> {
  const [{ last }] = await sql.all<{ last: number }>('select max(rowid) last from Chat');
  const first = last - fresh.length + 1;

  const conversations = new Map<string, Arrivals>();
  for (const [index, chat] of fresh.entries()) {
    const key = `${chat.owner}/${chat.type}/${chat.target}`;
    const arrivals = conversations.get(key) ?? new Arrivals(chat);
    if (!arrivals.placed.length) conversations.set(key, arrivals);
    arrivals.add(chat, first + index);
  }
  for (const { owner, target, type, placed } of await outOfOrder(sql, [...conversations.values()], first)) {
    const before = await sql.all<Placed>(
      `select rowid, sender, createTime, contentType from Chat where ${conversation} and rowid < ? ${newestFirst} limit ?`,
      [owner, target, type, first, reach],
    );
    await move(sql, before.reverse(), placed);
  }
}
