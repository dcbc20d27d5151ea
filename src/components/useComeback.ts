import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import { createStores } from '../core/registry';
import { after } from '../utils/after';

/** What could not be loaded is tried again by itself, as soon as the network or the service is back. */
export function useComeback(waits: boolean, again: () => void): void {
  useEffect(() => {
    if (!waits) return;
    const { appStore } = createStores();
    return reaction(
      () => appStore.comebacks,
      () => again(),
    );
  }, [waits, again]);
}

/** Seconds. What isn't there after all of them has gone for good. */
const pauses = [2, 6, 20, 60];

/** The same for what nobody can ask for again by a touch: a bad line loses it without ever being away. */
export function useRetries(waits: boolean, again: () => void): void {
  const tries = useRef({ again, count: 0 });
  useComeback(waits, again);
  useEffect(() => {
    if (tries.current.again !== again) tries.current = { again, count: 0 }; // something else is wanted
    const pause = pauses[tries.current.count];
    if (!waits || !pause) return;
    const retry = () => {
      tries.current.count += 1;
      again();
    };
    return after(pause * 1000, retry);
  }, [waits, again]);
}
