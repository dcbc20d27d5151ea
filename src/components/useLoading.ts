import { useRef } from 'react';
import { underLoading } from '../services/overlay/underLoading';

/** Runs one piece of work at a time under the loading box; a second tap does nothing. */
export function useLoading() {
  const busy = useRef(false);
  return async (work: () => Promise<void>, text?: string): Promise<void> => {
    if (busy.current) return;
    busy.current = true;
    try {
      await underLoading(work, text);
    } finally {
      busy.current = false;
    }
  };
}
