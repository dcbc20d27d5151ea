import { type RefObject, useRef } from 'react';

/** What a component was given last, for whatever outlives a drawing: listeners, timers, fingers on the screen. */
export function useLatest<Value>(value: Value): Readonly<RefObject<Value>> {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
