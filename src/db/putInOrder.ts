import type { Chat } from '../models/chat';
import { placeOf, searchedMessages } from '../models/chat/placeOf';
import type { Transaction } from '../platform/database/types';
import { conversation, newestFirst } from './chatSql';

/** A stored message. `row` is 0 for the row stored last, -1 for the one before it, and so on. */
type Placed = Pick<Chat, 'sender' | 'createTime' | 'contentType'> & { row: number };

/**
 * Selects the messages that were stored just before the new ones, oldest first. Selects none if all of them
 * were also sent before the new ones, which is the usual case.
 */
const rowsWithLater = `with recent as (
    select rowid - last_insert_rowid() row, sender, createTime, contentType from Chat
    where ${conversation} and rowid < last_insert_rowid() + ? ${newestFirst} limit ${searchedMessages}
  ) select * from recent where (select max(createTime) from recent) > ? order by row`;

async function move(sql: Transaction, stood: Placed[], inOrder: Placed[]): Promise<number> {
  const moved = inOrder.map(({ row }, at) => [row, stood[at].row]).filter(([from, to]) => from !== to);
  const set = 'update Chat set rowid =';
  // Moves the messages to negative ids first, because two rows can't have the same id even for a moment.
  for (const [from] of moved) await sql.run(`${set} -rowid where rowid = last_insert_rowid() + ?`, [from]);
  for (const [from, to] of moved)
    await sql.run(`${set} last_insert_rowid() + ? where rowid = -(last_insert_rowid() + ?)`, [to, from]);
  return moved.length;
}

/**
 * Conversations are sorted by `rowid`, the order in which messages were stored. A message may arrive after a
 * later one of the same sender: this function moves it before that one. `fresh` are the rows stored last.
 * Resolves with false if any row was moved.
 */
export async function putInOrder(sql: Transaction, fresh: Chat[]): Promise<boolean> {
  const conversations = new Map<string, { first: Chat; arrived: Placed[] }>();
  for (const [index, chat] of fresh.entries()) {
    const { sender, createTime, contentType } = chat;
    const key = `${chat.owner}/${chat.type}/${chat.target}`;
    const { first, arrived } = conversations.get(key) ?? { first: chat, arrived: [] };
    if (first === chat) conversations.set(key, { first, arrived });
    arrived.push({ sender, createTime, contentType, row: index + 1 - fresh.length });
  }
  let moved = 0;
  for (const { first, arrived } of conversations.values()) {
    const { owner, target, type } = first;
    const earliest = arrived.reduce((time, { createTime }) => Math.min(time, createTime), Infinity);
    const before = await sql.all<Placed>(rowsWithLater, [owner, target, type, arrived[0].row, earliest]);
    const isSorted = arrived.every(({ createTime }, at) => !at || createTime >= arrived[at - 1].createTime);
    if (isSorted && !before.length) continue;
    const inOrder = [...before];
    for (const chat of arrived) inOrder.splice(placeOf(chat, inOrder), 0, chat);
    moved += await move(sql, [...before, ...arrived], inOrder);
  }
  return moved === 0;
}
