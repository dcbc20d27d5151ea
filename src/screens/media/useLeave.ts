import { useEffect, useRef } from 'react';

/** Tells the one who opened a page that it has gone, however it went. */
export function useLeave(callBack: (() => void) | undefined): void {
  const latest = useRef(callBack);
  latest.current = callBack;
  useEffect(() => () => latest.current?.(), []);
}
