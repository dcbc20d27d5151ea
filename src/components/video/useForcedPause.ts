import { useEffect } from 'react';
import { createStores } from '../../core/registry';
import { useLatest } from '../useLatest';

/** A film that made way, for a call say, stays still until the member plays it again. For an `observer`. */
export function useForcedPause(pause: () => void): void {
  const latest = useLatest(pause);
  const { pauseVideoByForce } = createStores().renderStore;
  useEffect(() => {
    if (pauseVideoByForce) latest.current();
  }, [pauseVideoByForce]);
}
