import { useLayoutEffect } from 'react';
import { chatBaseService } from '../../services/chat/chatBaseService';
import type { ChatStore } from '../../stores/chat/ChatStore';

export function startChat(store: ChatStore, target: string): void {
  chatBaseService.startChat(store, target).catch(() => {}); // left before its messages had come
}

/** Keeps a conversation open for as long as its screen stands. Whoever opens the screen may have begun already. */
export function useOpenChat(store: ChatStore, target: string): void {
  useLayoutEffect(() => {
    if (store.message?.target !== target) startChat(store, target);
    const opening = store.message?.id;
    return () => {
      if (opening) chatBaseService.endChat(store, opening);
    };
  }, [store, target]);
}
