import type { Facebook } from './types';

/** The network's module exists on phones only. */
export const facebook: Facebook = {
  available: false,
  share: async () => {},
  logEvent() {},
  logPurchase() {},
};
