import { createContext, useContext, useEffect } from 'react';
import { useLatest } from './useLatest';

type Loads = Set<{ current: () => unknown }>;

/** What the components of a page load into stores, while they stand there. */
export const LoadsOfPage = createContext<Loads | undefined>(undefined);
export const noLoads = (): Loads => new Set();

/**
 * A page that can't be drawn never gets as far as its effects: "Retry" asks for all of this first, or it would draw once
 * more what a store has kept of an odd answer.
 */
export function useLoadOfPage(load: () => unknown): void {
  const loads = useContext(LoadsOfPage);
  const latest = useLatest(load);
  loads?.add(latest); // an effect would come too late
  useEffect(() => () => void loads?.delete(latest), [loads]);
}
