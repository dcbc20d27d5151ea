/** A test has no other apps. */
export const wechat = {
  register: async (_appId: string): Promise<void> => {},
  isInstalled: async (): Promise<boolean> => false,
  open: async (): Promise<void> => {},
};
