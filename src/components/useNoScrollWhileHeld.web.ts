import { useEffect } from 'react';
import { useLatest } from './useLatest';
import type { useNoScrollWhileHeld as phones } from './useNoScrollWhileHeld';

/**
 * Prevents scrolling while `isHeld` returns true. Otherwise a browser would take the finger's movement for
 * scrolling, and report no more touches until the finger is lifted.
 */
export const useNoScrollWhileHeld: typeof phones = (view, isHeld) => {
  const latest = useLatest(isHeld);
  useEffect(() => {
    const node = view.current as unknown as HTMLElement;
    const keep = (event: TouchEvent) => {
      if (latest.current() && event.cancelable) event.preventDefault();
    };
    node.addEventListener('touchmove', keep, { passive: false });
    return () => node.removeEventListener('touchmove', keep);
  }, [view]);
};
