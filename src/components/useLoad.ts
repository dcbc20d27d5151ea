import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useReducer } from 'react';
import { sharedRun } from '../utils/sharedRun';
import { useLoadOfPage } from './loadsOfPage';
import { useRetryOnReconnect } from './useRetryOnReconnect';

type Loading = [failure: Error | undefined, again: () => Promise<void>];

/**
 * State that belongs to the values in `of`: it is reset when they change, and a late result for earlier ones
 * is ignored.
 */
function useStateOf<Value>(of: readonly unknown[]): [Value | undefined, (value: Value | undefined) => void] {
  const [, draw] = useReducer((times: number) => times + 1, 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the linter looks at it where these hooks are called
  const state = useMemo((): { value?: Value } => ({}), of);
  const set = (value: Value | undefined) => {
    if (state.value === value) return;
    state.value = value;
    draw();
  };
  return [state.value, set];
}

/** Many events may call `again` at once: `sharedRun` makes one load of them. */
function useAttempts(load: () => Promise<unknown>, of: readonly unknown[]): Loading {
  const [failure, setFailure] = useStateOf<Error>(of);
  const attempt = async () => {
    setFailure(undefined);
    await load().catch(setFailure);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  const again = useMemo(() => sharedRun(attempt), of);
  useRetryOnReconnect(failure !== undefined, again);
  return [failure, again];
}

function useOwnLoad(load: () => Promise<unknown>, of: readonly unknown[]): Loading {
  const loading = useAttempts(load, of);
  const [, again] = loading;
  useEffect(() => void again(), [again]);
  return loading;
}

/**
 * Loads what a page needs, and loads again when a value in `of` has changed, as an effect does. Returns why
 * the last load failed, and `again`. A failed load is repeated when the network is back.
 */
export function useLoad(load: () => Promise<unknown>, of: readonly unknown[] = []): Loading {
  useLoadOfPage(load);
  return useOwnLoad(load, of);
}

/**
 * Like `useLoad`, but returns the loaded value as well. The value is kept while it is loaded again, and
 * dropped when `of` changes.
 */
export function useLoaded<Value>(
  ask: () => Promise<Value>,
  of: readonly unknown[] = [],
): [value: Value | undefined, ...Loading] {
  const [value, setValue] = useStateOf<Value>(of);
  return [value, ...useOwnLoad(() => ask().then(setValue), of)];
}

/**
 * Like `useLoad`, but loads whenever the page comes to the front: the data may have changed while other pages
 * lay above.
 */
export function useFreshLoad(load: () => Promise<unknown>, of: readonly unknown[] = []): Loading {
  useLoadOfPage(load);
  const loading = useAttempts(load, of);
  const [, again] = loading;
  useFocusEffect(useCallback(() => void again(), [again]));
  return loading;
}
