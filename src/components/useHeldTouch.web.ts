import { useEffect } from 'react';
import type { useHeldTouch as phones } from './useHeldTouch';
import { useLatest } from './useLatest';

/**
 * Prevents scrolling while `isHeld` returns true. Otherwise a browser would take the finger's movement for
 * scrolling, and report no more touches until the finger is lifted.
 */
export const useHeldTouch: typeof phones = (view, isHeld) => {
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
