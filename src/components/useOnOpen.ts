import { type EffectCallback, useEffect } from 'react';

/** Runs once, when the component mounts; what it returns runs when the component unmounts. */
export function useOnOpen(run: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: `run` is called once, when the component mounts
  useEffect(run, []);
}
