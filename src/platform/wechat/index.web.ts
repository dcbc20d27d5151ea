/** A page can't reach the other app. */
export const wechat = {
  register: async (_appId: string): Promise<void> => {},
  isInstalled: async (): Promise<boolean> => false,
  open: async (): Promise<void> => {},
};
