import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { coalesced } from '../utils/coalesced';
import { useComeback } from './useComeback';

type Loading = [failure: Error | undefined, again: () => Promise<void>];

/** News that ask for it again may come by the dozen: one load follows the last of them. */
function useAttempts(load: () => Promise<unknown>, of: readonly unknown[]): Loading {
  const [failure, setFailure] = useState<Error>();
  const attempt = async () => {
    setFailure(undefined);
    await load().catch(setFailure);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the linter looks at it where these hooks are called
  const again = useMemo(() => coalesced(attempt), of);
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
