import type { Wechat } from './types';

/** A page can't reach the other app. */
export const wechat: Wechat = {
  register: async () => {},
  isInstalled: async () => false,
  open: async () => {},
  share: async () => false,
};
