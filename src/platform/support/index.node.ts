import type { Support } from './types';

/** The names under which a test's phone was known to the customer service. */
export const names: string[] = [];

type Listeners = Parameters<Support['watch']>[0];

/** The other side, as a test plays it: it writes, and it asks for the log. */
export const agent: Listeners = { unread() {}, wantsLog() {} };

export const support: Support = {
  available: true,
  setup: async ({ userName }) => void names.push(userName),
  logout: async () => {},
  present() {},
  dismiss() {},
  watch: (listeners) => void Object.assign(agent, listeners),
};
