import type { Network } from './types';

export const network: Network = {
  watch(listener) {
    const tell = () => listener(navigator.onLine);
    addEventListener('online', tell);
    addEventListener('offline', tell);
    tell();
    return () => {
      removeEventListener('online', tell);
      removeEventListener('offline', tell);
    };
  },
};
