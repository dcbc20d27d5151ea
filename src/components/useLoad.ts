import { useCallback, useEffect, useState } from 'react';
import { useComeback } from './useComeback';

/** Loads what a page needs. Answers why that has failed: it is tried again by itself, or by a touch on `again`. */
export function useLoad(
  load: () => Promise<unknown>,
): [failure: Error | undefined, again: () => Promise<void>] {
  const [failure, setFailure] = useState<Error>();
  const again = useCallback(async () => {
    setFailure(undefined);
    await load().catch(setFailure);
  }, [load]);
  useEffect(() => void again(), [again]);
  useComeback(failure !== undefined, again);
  return [failure, again];
}
