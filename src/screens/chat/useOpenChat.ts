import { useLayoutEffect } from 'react';
import { chatBaseService } from '../../services/chat/chatBaseService';
import type { ChatStore } from '../../stores/chat/ChatStore';

/** Keeps a conversation open for as long as its screen stands. */
export function useOpenChat(store: ChatStore, target: string): void {
  useLayoutEffect(() => {
    chatBaseService.startChat(store, target).catch(() => {}); // left before its messages had come
    const opening = store.message?.id;
    return () => {
      if (opening) chatBaseService.endChat(store, opening);
    };
  }, [store, target]);
}
