import type { Chat } from '../../models/chat/Chat';
import { withTimeout } from '../../utils/withTimeout';

/** The line delays a message by moments. One that takes longer was deleted here, and never comes. */
const patience = 10_000;

const keyOf = ({ id, owner }: Chat) => `${owner}/${id}`;
const waiting = new Map<string, () => void>();

/** Messages that were overtaken by their own recalls. */
export const lateMessages = {
  async wait(recalls: Chat[]): Promise<void> {
    const arrivals = recalls.map(
      (recall) => new Promise<void>((arrived) => waiting.set(keyOf(recall), arrived)),
    );
    await withTimeout(patience, Promise.all(arrivals));
    for (const recall of recalls) waiting.delete(keyOf(recall));
  },

  stored(messages: Chat[]): void {
    if (waiting.size) for (const message of messages) waiting.get(keyOf(message))?.();
  },
};
