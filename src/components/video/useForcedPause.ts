import { useEffect } from 'react';
import { createStores } from '../../core/registry';
import { useLatest } from '../useLatest';

/**
 * Calls `pause` when a film has to make way, for example for a call. It then stays paused until the member
 * plays it again. Only works inside an `observer`.
 */
export function useForcedPause(pause: () => void): void {
  const latest = useLatest(pause);
  const { pauseVideoByForce } = createStores().renderStore;
  useEffect(() => {
    if (pauseVideoByForce) latest.current();
  }, [pauseVideoByForce]);
}
