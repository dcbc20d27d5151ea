import { useRef } from 'react';

/** Runs one thing at a time, such as a question that is still open: until it is done, a further tap does nothing. */
export function useOneAtATime() {
  const busy = useRef(false);
  return async (work: () => Promise<unknown>): Promise<void> => {
    if (busy.current) return;
    busy.current = true;
    try {
      await work();
    } finally {
      busy.current = false;
    }
  };
}
