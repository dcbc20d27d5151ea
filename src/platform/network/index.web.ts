import type { Network } from './types';

/** Some browsers say all their life that they are offline. Until one has been online, a request will tell. */
let isBelieved = false;

export const network: Network = {
  watch(listener) {
    const tell = () => {
      isBelieved ||= navigator.onLine;
      listener(navigator.onLine || !isBelieved);
    };
    addEventListener('online', tell);
    addEventListener('offline', tell);
    tell();
    return () => {
      removeEventListener('online', tell);
      removeEventListener('offline', tell);
    };
  },
};
