import { session } from '../../core/session';
import type { Chat } from './Chat';
import { writtenKinds } from './kinds';

type Stamped = Pick<Chat, 'sender' | 'createTime' | 'contentType'>;

/**
 * How many messages back the place of an overtaken one is looked for: networks delay by moments, not by
 * pages.
 */
export const reach = 20;
const longestDelay = 60_000;

/**
 * Only what others wrote has an exact time of the service. Own messages have this phone's, which may be set
 * anew between two of them, and notices know no more than the second: both stay where they came.
 */
const canBeOvertaken = ({ sender, contentType }: Pick<Chat, 'sender' | 'contentType'>): boolean =>
  writtenKinds.includes(contentType) && sender !== session.selfStore.userInfo?.id;

/**
 * Where an arriving message belongs in a conversation, oldest first: at the end, unless later ones of the
 * same sender have overtaken it on the way. Times of different senders are never compared: their clocks
 * differ.
 */
export function placeOf(chat: Stamped, list: Stamped[]): number {
  let place = list.length;
  if (!canBeOvertaken(chat)) return place;
  for (let at = list.length - 1; at >= Math.max(0, list.length - reach); at--) {
    const { sender, contentType, createTime } = list[at];
    if (sender !== chat.sender || !writtenKinds.includes(contentType)) continue;
    const ahead = createTime - chat.createTime;
    if (ahead <= 0 || ahead > longestDelay) break;
    place = at;
  }
  return place;
}
