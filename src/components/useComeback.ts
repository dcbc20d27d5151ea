import { reaction } from 'mobx';
import { useEffect } from 'react';
import { createStores } from '../core/registry';

/** What could not be loaded is tried again by itself, as soon as the network or the service is back. */
export function useComeback(waits: boolean, again: () => void): void {
  useEffect(() => {
    if (!waits) return;
    const { appStore } = createStores();
    return reaction(
      () => Number(appStore.isNetConnect) + Number(appStore.isSocketConnect),
      (now, before) => {
        if (now > before) again();
      },
    );
  }, [waits, again]);
}
