import type { Wechat } from './types';

/** A test has no other apps. */
export const wechat: Wechat = {
  register: async () => {},
  isInstalled: async () => false,
  open: async () => {},
  share: async () => false,
};
