import type { Facebook } from './types';

/** A page can't reach the other app. */
export const facebook: Facebook = {
  shareLink: async () => false,
  logEvent() {},
  logPurchase() {},
};
