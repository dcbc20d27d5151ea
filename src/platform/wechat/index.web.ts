import type { Wechat } from './types';

/** A web page can't call the WeChat app. */
export const wechat: Wechat = {
  register: async () => {},
  isInstalled: async () => false,
  open: async () => {},
  share: async () => false,
};
