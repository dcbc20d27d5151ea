import { useCallback, useEffect, useState } from 'react';
import { monotonicNow } from '../core/monotonicNow';

const endOf = (seconds: number) => monotonicNow() + seconds * 1000;

/**
 * Counts seconds down to 0, even when the phone's clock is changed meanwhile. `restart` starts a new
 * countdown.
 */
export function useSecondsLeft(from: number): [left: number, restart: (from: number) => void] {
  const [end, setEnd] = useState(() => endOf(from));
  const [left, setLeft] = useState(from);

  useEffect(() => {
    const tick = setInterval(() => {
      const now = Math.max(0, Math.round((end - monotonicNow()) / 1000));
      setLeft(now);
      if (now === 0) clearInterval(tick);
    }, 1000);
    return () => clearInterval(tick);
  }, [end]);

  const restart = useCallback((seconds: number) => {
    setLeft(seconds);
    setEnd(endOf(seconds));
  }, []);
  return [left, restart];
}
