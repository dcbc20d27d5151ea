import { type EffectCallback, useEffect } from 'react';

/** Runs once, when the page or the view appears; what it returns runs when it goes. */
export function useOnOpen(run: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever changes later comes too late
  useEffect(run, []);
}
