import { useEffect, useRef } from 'react';
import { useScreen } from './useScreen';

/** Runs whenever the page comes to the front, the first time included; `leave` when it no longer is. */
export function useFront(come: () => void, leave?: () => void): void {
  const isFront = useRef(false);
  const arrive = () => {
    if (isFront.current) return;
    isFront.current = true;
    come();
  };
  const screen = useScreen({
    onFocus: arrive,
    onBlur: () => {
      isFront.current = false;
      leave?.();
    },
  });
  // A page whose code had to be loaded first comes too late to hear of its own arrival.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(() => {
    if (screen.isFront()) arrive();
  }, []);
}
