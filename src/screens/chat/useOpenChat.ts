import { useLayoutEffect } from 'react';
import { pageInFront } from '../../core/ui';
import { withTimeout } from '../../core/withTimeout';
import { chatBaseService } from '../../services/chat/chatBaseService';
import type { ChatStore } from '../../stores/chat/ChatStore';

/** The longest that a page's opening is delayed for its messages, in milliseconds. */
const maxDelay = 50;

/**
 * Opens a conversation in its store before its page opens. The messages are mostly loaded within
 * milliseconds, and rendering them together with the page is faster than rendering twice. Resolves to false
 * when the member has gone elsewhere meanwhile; the conversation is then closed again.
 */
export async function preloadChat(store: ChatStore, target: string): Promise<boolean> {
  const isHere = pageInFront();
  const started = chatBaseService.startChat(store, target).catch(() => {});
  const opening = store.message?.id;
  await withTimeout(maxDelay, started);
  if (opening && !isHere()) chatBaseService.endChat(store, opening);
  return opening !== undefined && store.message?.id === opening;
}

/**
 * Keeps a conversation open in its store while the page is mounted. `preloadChat` may have opened it already.
 */
export function useOpenChat(store: ChatStore, target: string): void {
  useLayoutEffect(() => {
    const opening = () => (store.message?.target === target ? store.message.id : undefined);
    // Opening the conversation rejects when the page is left before the messages are loaded.
    if (!opening()) chatBaseService.startChat(store, target).catch(() => {});
    return () => {
      // Ask for the id again: the conversation may have been closed and reopened since the page was mounted.
      const now = opening();
      if (now) chatBaseService.endChat(store, now);
    };
  }, [store, target]);
}
