import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useComeback } from './useComeback';

type Loading = [failure: Error | undefined, again: () => Promise<void>];

function useAttempts(load: () => Promise<unknown>, of: readonly unknown[]): Loading {
  const [failure, setFailure] = useState<Error>();
  const again = useCallback(async () => {
    setFailure(undefined);
    await load().catch(setFailure);
    // biome-ignore lint/correctness/useExhaustiveDependencies: the linter looks at it where these hooks are called
  }, of);
  useComeback(failure !== undefined, again);
  return [failure, again];
}

/**
 * Loads what a page needs, and anew when one of the values in `of` has changed, as an effect does. Answers why it has
 * failed: it is tried again by itself, or by a touch on `again`.
 */
export function useLoad(load: () => Promise<unknown>, of: readonly unknown[] = []): Loading {
  const loading = useAttempts(load, of);
  const [, again] = loading;
  useEffect(() => void again(), [again]);
  return loading;
}

/** The same, and holds what has come. */
export function useLoaded<Value>(
  ask: () => Promise<Value>,
  of: readonly unknown[] = [],
): [value: Value | undefined, ...Loading] {
  const [value, setValue] = useState<Value>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  return [value, ...useLoad(() => ask().then(setValue), of)];
}

/** The same whenever the page comes to the front: it may have changed while other pages lay above. */
export function useFreshLoad(load: () => Promise<unknown>, of: readonly unknown[] = []): Loading {
  const loading = useAttempts(load, of);
  const [, again] = loading;
  useFocusEffect(useCallback(() => void again(), [again]));
  return loading;
}
