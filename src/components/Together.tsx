import { createContext, type ReactNode, useContext, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLatest } from './useLatest';

interface Parts {
  /** True as soon as each part has loaded or failed, and from then on. */
  areReady: boolean;
  /** To be called by a part that begins to load. Returns what it calls when it has loaded or failed. */
  begin(): () => void;
}

const PartsContext = createContext<Parts>({ areReady: true, begin: () => () => {} });

/**
 * For a page whose parts load by themselves, one below the other: a part that came late would push away those
 * below it. `subject` is what the page is about, `isLoading` whether its own record still loads. Put the
 * result into `Parts`, and show what lies below the parts only when they are ready.
 */
export function useParts(subject: unknown, isLoading = false): Parts {
  const [ready, setReady] = useState<unknown>();
  const [loading] = useState(() => new Set<object>());
  const look = useLatest(() => {
    if (!isLoading && !loading.size) setReady(subject);
  });
  // Runs after the effects of the parts, in which they begin.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `look` reads them
  useLayoutEffect(() => look.current(), [look, subject, isLoading]);
  const [begin] = useState(() => () => {
    const part = {};
    loading.add(part);
    return () => {
      loading.delete(part);
      queueMicrotask(() => look.current()); // the end of one part may be the beginning of another
    };
  });
  const areReady = ready === subject;
  return useMemo(() => ({ areReady, begin }), [areReady, begin]);
}

export const Parts = PartsContext.Provider;

/** To be called by a part with whether it still loads: until then, nobody knows how high it will be. */
export function useStillLoads(isLoading: boolean): void {
  const { begin } = useContext(PartsContext);
  useLayoutEffect(() => (isLoading ? begin() : undefined), [begin, isLoading]);
}

/** Parts that appear together, as soon as all are ready. Until then, `waiting` stands in their place. */
export function Together({ children, waiting }: { children: ReactNode; waiting: ReactNode }) {
  const { areReady } = useContext(PartsContext);
  return (
    <>
      <View style={!areReady && styles.hidden}>{children}</View>
      {!areReady && waiting}
    </>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
