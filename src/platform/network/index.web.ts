import type { Network } from './types';

/**
 * Whether `navigator.onLine` can be believed: some browsers always say that they are offline. Until a browser
 * has once said that it is online, the app assumes a connection.
 */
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
