import { type RefObject, useRef } from 'react';

/**
 * A ref to the value of the latest render, for callbacks that outlive a render: of listeners, timers and
 * gestures.
 */
export function useLatest<Value>(value: Value): Readonly<RefObject<Value>> {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
