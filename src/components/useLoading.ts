import { useRef } from 'react';
import { createStores } from '../core/registry';

/** Runs one piece of work at a time under the loading box; a second tap does nothing. */
export function useLoading() {
  const busy = useRef(false);
  return async (work: () => Promise<void>, text?: string): Promise<void> => {
    if (busy.current) return;
    busy.current = true;
    const { renderStore } = createStores();
    renderStore.showLoading(text);
    try {
      await work();
    } finally {
      busy.current = false;
      renderStore.hideLoading();
    }
  };
}
