import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useReducer } from 'react';
import { resetAtSignOut } from '../core/resetAtSignOut';
import { sharedRun } from '../utils/sharedRun';
import { useLoadOfPage } from './loadsOfPage';
import { useOwnChanges } from './useOwnChanges';
import { useRetryOnReconnect } from './useRetryOnReconnect';

type Loading = [failure: Error | undefined, again: () => Promise<void>];

/** What the parts of pages showed last, by the name of the part and the values that it belongs to. */
const last = resetAtSignOut(new Map<string, unknown>());

/**
 * State that belongs to the values in `deps`: it is reset when they change, and a late result for earlier
 * values is ignored. With a `name`, it begins with what it was last time, also on an earlier page.
 */
export function useStateOf<Value>(
  deps: readonly unknown[],
  name?: string,
): [Value | undefined, (value: Value | undefined) => void] {
  const [, rerender] = useReducer((times: number) => times + 1, 0);
  const state = useMemo(() => {
    const key = name && [name, ...deps].join('@');
    const now = {
      value: key ? (last.get(key) as Value | undefined) : undefined,
      set(value: Value | undefined) {
        if (now.value === value) return;
        now.value = value;
        if (key) last.set(key, value);
        rerender();
      },
    };
    return now;
    // biome-ignore lint/correctness/useExhaustiveDependencies: callers pass `deps`, and the linter checks them there
  }, deps);
  return [state.value, state.set];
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
 * dropped when `deps` changes. With a `name`, the next page that loads the same begins with this value.
 */
export function useLoaded<Value>(
  ask: () => Promise<Value>,
  deps: readonly unknown[] = [],
  name?: string,
): [value: Value | undefined, ...Loading] {
  const [value, setValue] = useStateOf<Value>(deps, name);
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
