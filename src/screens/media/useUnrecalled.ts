import { useEffect, useState } from 'react';
import { useScreen } from '../../components/screen/useScreen';
import type { ChatStore } from '../../stores/chat/ChatStore';

/**
 * Returns the media of a chat without those whose messages are recalled meanwhile. If the visible photo or
 * video is recalled, the page closes. Use it inside an `observer`.
 */
export function useUnrecalled<Sent extends { id?: string | number }>(
  all: Sent[],
  first = 0,
  chatStore?: ChatStore,
) {
  const screen = useScreen();
  const [place, setPlace] = useState(first);
  const isThere = ({ id }: Sent) => !chatStore?.gone.has(String(id));
  const items = all.filter(isThere);
  const shown: Sent | undefined = all[place];
  const isGone = shown !== undefined && !isThere(shown);
  useEffect(() => {
    if (isGone) screen.close();
  }, [isGone, screen]);
  return {
    items,
    shown,
    index: Math.max(0, items.indexOf(shown)),
    turn: (index: number) => setPlace(all.indexOf(items[index])),
  };
}
