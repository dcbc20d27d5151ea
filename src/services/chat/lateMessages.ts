import { withTimeout } from '../../core/withTimeout';
import type { Chat } from '../../models/chat/Chat';

/** How long a recall waits for its message. A message that never comes was deleted on this phone before. */
const longestDelay = 10_000;

const keyOf = ({ id, owner }: Chat) => `${owner}/${id}`;
const waiting = new Map<string, () => void>();

/** Lets a recall that arrived before its message wait for that message. */
export const lateMessages = {
  async wait(recalls: Chat[]): Promise<void> {
    const arrivals = recalls.map(
      (recall) => new Promise<void>((arrived) => waiting.set(keyOf(recall), arrived)),
    );
    await withTimeout(longestDelay, Promise.all(arrivals));
    for (const recall of recalls) waiting.delete(keyOf(recall));
  },

  stored(messages: Chat[]): void {
    if (waiting.size) for (const message of messages) waiting.get(keyOf(message))?.();
  },
};
