import type { Facebook } from './types';

/** A web page can't call the Facebook app. */
export const facebook: Facebook = {
  shareLink: async () => false,
  logEvent() {},
  logPurchase() {},
};
