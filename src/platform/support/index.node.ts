import type { Support } from './types';

/** The names under which a test's phone was known to the customer service. */
export const names: string[] = [];

export const support: Support = {
  available: true,
  setup: async ({ userName }) => void names.push(userName),
  logout: async () => {},
  present() {},
  dismiss() {},
  watch() {},
};
