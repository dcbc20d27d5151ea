import { ownId } from '../../core/session';
import type { Chat } from './Chat';
import { writtenKinds } from './kinds';

type Stamped = Pick<Chat, 'sender' | 'createTime' | 'contentType'>;

/** The most messages with which `placeOf` compares a new one: few messages overtake a late one. */
export const searchedMessages = 20;
const longestDelay = 60_000;

/**
 * Only messages that others wrote can be sorted by time. The times of own messages come from this phone,
 * whose clock may be changed between two of them. The times of notices are only exact to the second.
 */
const canBeOvertaken = ({ sender, contentType }: Pick<Chat, 'sender' | 'contentType'>): boolean =>
  writtenKinds.includes(contentType) && sender !== ownId();

/**
 * Returns the index at which to insert a new message into `list`, whose oldest message comes first. That is
 * the end, unless later messages of the same sender have arrived before it. Times of different senders are
 * never compared, because their clocks differ.
 */
export function placeOf(chat: Stamped, list: Stamped[]): number {
  let place = list.length;
  if (!canBeOvertaken(chat)) return place;
  for (let at = list.length - 1; at >= Math.max(0, list.length - searchedMessages); at--) {
    const { sender, contentType, createTime } = list[at];
    if (sender !== chat.sender || !writtenKinds.includes(contentType)) continue;
    const ahead = createTime - chat.createTime;
    if (ahead <= 0 || ahead > longestDelay) break;
    place = at;
  }
  return place;
}
