import type { Chat } from './Chat';

type Stamped = Pick<Chat, 'sender' | 'createTime'>;

/** How far back an overtaken message is looked for: the line delays by moments, not by pages. */
export const reach = 20;
const longestDelay = 60_000;

/**
 * Where an arriving message belongs in a conversation, oldest first: at the end, unless later ones of the same
 * sender have overtaken it on the way. Times of different senders are never compared: their clocks differ.
 */
export function placeOf({ sender, createTime }: Stamped, list: Stamped[]): number {
  let place = list.length;
  for (let at = list.length - 1; at >= Math.max(0, list.length - reach); at--) {
    if (list[at].sender !== sender) continue;
    const ahead = list[at].createTime - createTime;
    if (ahead <= 0 || ahead > longestDelay) break;
    place = at;
  }
  return place;
}
