import { useLayoutEffect } from 'react';
import { pageInFront } from '../../core/ui';
import { chatBaseService } from '../../services/chat/chatBaseService';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { withTimeout } from '../../utils/withTimeout';

/** The longest that a page waits for its messages. */
const patience = 50;

/**
 * Begins a conversation whose page is about to open. Its messages mostly come within a few milliseconds: drawn in one
 * go with them, the page is complete sooner than if it came first. False when the member has moved on meanwhile: no
 * conversation stays open that nobody sees.
 */
export async function startedChat(store: ChatStore, target: string): Promise<boolean> {
  const isHere = pageInFront();
  const started = chatBaseService.startChat(store, target).catch(() => {});
  const opening = store.message?.id;
  await withTimeout(patience, started);
  if (opening && !isHere()) chatBaseService.endChat(store, opening);
  return opening !== undefined && store.message?.id === opening;
}

/** Keeps a conversation open for as long as its page stands. Whoever opens the page may have begun already. */
export function useOpenChat(store: ChatStore, target: string): void {
  useLayoutEffect(() => {
    const opening = () => (store.message?.target === target ? store.message.id : undefined);
    if (!opening()) chatBaseService.startChat(store, target).catch(() => {}); // left before its messages had come
    return () => {
      // Not always the opening that it began with: a page on its way out comes back when it is opened again.
      const now = opening();
      if (now) chatBaseService.endChat(store, now);
    };
  }, [store, target]);
}
