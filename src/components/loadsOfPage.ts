import { createContext, useContext, useEffect } from 'react';
import { useLatest } from './useLatest';

type Loads = Set<{ current: () => unknown }>;

/** The functions by which the mounted components of a page load data into stores. */
export const LoadsOfPage = createContext<Loads | undefined>(undefined);
export const noLoads = (): Loads => new Set();

/**
 * Registers a load function with the page. When the page throws while it renders, its effects never run:
 * "Retry" calls these functions first, or the page would render the same odd data of a store again.
 */
export function useLoadOfPage(load: () => unknown): void {
  const loads = useContext(LoadsOfPage);
  const latest = useLatest(load);
  loads?.add(latest); // not in an effect, which never runs if the page throws
  useEffect(() => () => void loads?.delete(latest), [loads]);
}
