import { useCallback, useEffect, useState } from 'react';
import { useComeback } from './useComeback';

/** Loads what a page needs. True once that has failed: it is tried again by itself, or by a touch on `again`. */
export function useLoad(load: () => Promise<unknown>): [failed: boolean, again: () => void] {
  const [failed, setFailed] = useState(false);
  const again = useCallback(() => {
    setFailed(false);
    load().catch(() => setFailed(true));
  }, [load]);
  useEffect(again, [again]);
  useComeback(failed, again);
  return [failed, again];
}
