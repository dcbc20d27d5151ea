import type { Support } from './types';

/** The vendor's chat exists on phones only. */
export const support: Support = {
  available: false,
  setup: async () => {},
  logout: async () => {},
  present() {},
  dismiss() {},
  watch() {},
};
