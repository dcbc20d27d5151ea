import { useCallback, useEffect, useState } from 'react';
import { useComeback } from '../../components/useComeback';

/** Loads what can be bought. True once that has failed: it is tried again by itself, or by a touch on `again`. */
export function useOffers(load: () => Promise<unknown>): [failed: boolean, again: () => void] {
  const [failed, setFailed] = useState(false);
  const again = useCallback(() => {
    setFailed(false);
    load().catch(() => setFailed(true));
  }, [load]);
  useEffect(again, [again]);
  useComeback(failed, again);
  return [failed, again];
}
