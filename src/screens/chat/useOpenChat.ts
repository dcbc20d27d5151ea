import { useLayoutEffect } from 'react';
import { pageInFront } from '../../core/ui';
import { chatBaseService } from '../../services/chat/chatBaseService';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { within } from '../../utils/within';

/** The longest that a page waits for its messages. */
const patience = 50;

/** The opening that waits for its page. */
let begun: string | undefined;

/**
 * Begins a conversation whose page is about to open. Its messages mostly come within a few milliseconds: drawn in one
 * go with them, the page is complete sooner than if it came first. False when the member has moved on meanwhile: no
 * conversation stays open that nobody sees.
 */
export async function startedChat(store: ChatStore, target: string): Promise<boolean> {
  const isHere = pageInFront();
  const started = chatBaseService.startChat(store, target).catch(() => {});
  const opening = store.message?.id;
  begun = opening;
  await within(patience, started);
  if (opening && !isHere()) chatBaseService.endChat(store, opening);
  return opening !== undefined && store.message?.id === opening;
}

/**
 * Keeps a conversation open for as long as its screen stands. Whoever opens the screen may have begun already; what
 * another page of the same conversation has opened ends with that page.
 */
export function useOpenChat(store: ChatStore, target: string): void {
  useLayoutEffect(() => {
    if (!begun || store.message?.id !== begun) {
      chatBaseService.startChat(store, target).catch(() => {}); // left before its messages had come
    }
    begun = undefined;
    const opening = store.message?.id;
    return () => {
      if (opening) chatBaseService.endChat(store, opening);
    };
  }, [store, target]);
}
