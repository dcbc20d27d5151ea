import { type EffectCallback, useEffect } from 'react';

/** Calls `run` once, when the component mounts; what `run` returns is called when the component unmounts. */
export function useOnOpen(run: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: `run` is called once, when the component mounts
  useEffect(run, []);
}
