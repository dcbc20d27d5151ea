import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import { createStores } from '../core/registry';
import { after } from '../utils/after';

/** While `waits` is true, calls `again` as soon as the network or the service is back. */
export function useRetryOnReconnect(waits: boolean, again: () => void): void {
  useEffect(() => {
    if (!waits) return;
    const { appStore } = createStores();
    return reaction(
      () => appStore.comebacks,
      () => again(),
    );
  }, [waits, again]);
}

/**
 * Seconds between the attempts to load a resource. After the last one, the resource counts as gone for good.
 */
const pauses = [2, 6, 20, 60];

/**
 * Like `useRetryOnReconnect`, and also tries again after some pauses: a bad connection may lose a request
 * without ever being offline. For pictures and the like, which have no button to load them again.
 */
export function useAutoRetry(waits: boolean, again: () => void): void {
  const tries = useRef({ again, count: 0 });
  useRetryOnReconnect(waits, again);
  useEffect(() => {
    if (tries.current.again !== again) tries.current = { again, count: 0 }; // `again` loads something else now
    const pause = pauses[tries.current.count];
    if (!waits || !pause) return;
    const retry = () => {
      tries.current.count += 1;
      again();
    };
    return after(pause * 1000, retry);
  }, [waits, again]);
}
