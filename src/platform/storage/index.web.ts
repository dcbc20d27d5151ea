import type { Storage } from './types';

export const storage: Storage = {
  canShowFiles: 'serviceWorker' in navigator,
  keep() {
    navigator.storage.persist?.().catch(() => {});
  },
};
