import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useComeback } from './useComeback';

type Loading = [failure: Error | undefined, again: () => Promise<void>];

function useAttempts(load: () => Promise<unknown>): Loading {
  const [failure, setFailure] = useState<Error>();
  const again = useCallback(async () => {
    setFailure(undefined);
    await load().catch(setFailure);
  }, [load]);
  useComeback(failure !== undefined, again);
  return [failure, again];
}

/** Loads what a page needs. Answers why that has failed: it is tried again by itself, or by a touch on `again`. */
export function useLoad(load: () => Promise<unknown>): Loading {
  const loading = useAttempts(load);
  const [, again] = loading;
  useEffect(() => void again(), [again]);
  return loading;
}

/** The same, and holds what has come. `ask` is to stay the same function as long as it asks the same. */
export function useLoaded<Value>(ask: () => Promise<Value>): [value: Value | undefined, ...Loading] {
  const [value, setValue] = useState<Value>();
  const load = useCallback(() => ask().then(setValue), [ask]);
  return [value, ...useLoad(load)];
}

/** The same whenever the page comes to the front: it may have changed while other pages lay above. */
export function useFreshLoad(load: () => Promise<unknown>): Loading {
  const loading = useAttempts(load);
  const [, again] = loading;
  useFocusEffect(useCallback(() => void again(), [again]));
  return loading;
}
