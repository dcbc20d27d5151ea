import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useReducer } from 'react';
import { sharedRun } from '../utils/sharedRun';
import { useLoadOfPage } from './loadsOfPage';
import { beforeChange } from './sight';
import { useOwnChanges } from './useOwnChanges';
import { useRetryOnReconnect } from './useRetryOnReconnect';

type Loading = [failure: Error | undefined, again: () => Promise<void>];

/**
 * State that belongs to the values in `deps`: it is reset when they change, and a late result for earlier
 * values is ignored.
 */
function useStateOf<Value>(
  deps: readonly unknown[],
): [Value | undefined, (value: Value | undefined) => void] {
  const [, rerender] = useReducer((times: number) => times + 1, 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: callers pass `deps`, and the linter checks them there
  const state = useMemo((): { value?: Value } => ({}), deps);
  const set = (value: Value | undefined) => {
    if (state.value === value) return;
    beforeChange();
    state.value = value;
    rerender();
  };
  return [state.value, set];
}

/**
 * Returns why the last attempt to load failed, and `again`, which loads once for several simultaneous calls.
 * Loads by itself when the member comes back to the page after a change that she made elsewhere, and when the
 * network is back after a failure.
 */
export function useAttempts(load: () => Promise<unknown>, deps: readonly unknown[]): Loading {
  const [failure, setFailure] = useStateOf<Error>(deps);
  const attempt = async () => {
    setFailure(undefined);
    await load().catch(setFailure);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: callers pass `deps`, and the linter checks them there
  const again = useMemo(() => sharedRun(attempt), deps);
  useRetryOnReconnect(failure !== undefined, again);
  useOwnChanges(again);
  return [failure, again];
}

function useOwnLoad(load: () => Promise<unknown>, deps: readonly unknown[]): Loading {
  const loading = useAttempts(load, deps);
  const [, again] = loading;
  useEffect(() => void again(), [again]);
  return loading;
}

/**
 * Loads what a page needs, and loads again when a value in `deps` has changed, as an effect does, and as
 * `useAttempts` does. Returns why the last load failed, and `again`.
 */
export function useLoad(load: () => Promise<unknown>, deps: readonly unknown[] = []): Loading {
  useLoadOfPage(load);
  return useOwnLoad(load, deps);
}

/**
 * Like `useLoad`, but returns the loaded value as well. The value is kept while it is loaded again, and
 * dropped when `deps` changes.
 */
export function useLoaded<Value>(
  ask: () => Promise<Value>,
  deps: readonly unknown[] = [],
): [value: Value | undefined, ...Loading] {
  const [value, setValue] = useStateOf<Value>(deps);
  return [value, ...useOwnLoad(() => ask().then(setValue), deps)];
}

/**
 * Like `useLoad`, but loads whenever the page comes to the front: the staff or other members may have changed
 * the data while other pages lay above.
 */
export function useFreshLoad(load: () => Promise<unknown>, deps: readonly unknown[] = []): Loading {
  useLoadOfPage(load);
  const loading = useAttempts(load, deps);
  const [, again] = loading;
  useFocusEffect(useCallback(() => void again(), [again]));
  return loading;
}
