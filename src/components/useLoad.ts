import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useReducer } from 'react';
import { sharedRun } from '../utils/sharedRun';
import { useLoadOfPage } from './loadsOfPage';
import { useComeback } from './useComeback';

type Loading = [failure: Error | undefined, again: () => Promise<void>];

/** State about the values in `of`: it begins anew with them, and what comes late for earlier ones changes nothing. */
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

/** News that ask for it again may come by the dozen: one load follows the last of them. */
function useAttempts(load: () => Promise<unknown>, of: readonly unknown[]): Loading {
  const [failure, setFailure] = useStateOf<Error>(of);
  const attempt = async () => {
    setFailure(undefined);
    await load().catch(setFailure);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  const again = useMemo(() => sharedRun(attempt), of);
  useComeback(failure !== undefined, again);
  return [failure, again];
}

function useOwnLoad(load: () => Promise<unknown>, of: readonly unknown[]): Loading {
  const loading = useAttempts(load, of);
  const [, again] = loading;
  useEffect(() => void again(), [again]);
  return loading;
}

/**
 * Loads what a page needs, and anew when one of the values in `of` has changed, as an effect does. Answers why it has
 * failed: it is tried again by itself, or by a touch on `again`.
 */
export function useLoad(load: () => Promise<unknown>, of: readonly unknown[] = []): Loading {
  useLoadOfPage(load);
  return useOwnLoad(load, of);
}

/** The same, and holds what has come: while it is asked again, but not when something else is asked. */
export function useLoaded<Value>(
  ask: () => Promise<Value>,
  of: readonly unknown[] = [],
): [value: Value | undefined, ...Loading] {
  const [value, setValue] = useStateOf<Value>(of);
  return [value, ...useOwnLoad(() => ask().then(setValue), of)];
}

/** The same whenever the page comes to the front: it may have changed while other pages lay above. */
export function useFreshLoad(load: () => Promise<unknown>, of: readonly unknown[] = []): Loading {
  useLoadOfPage(load);
  const loading = useAttempts(load, of);
  const [, again] = loading;
  useFocusEffect(useCallback(() => void again(), [again]));
  return loading;
}
