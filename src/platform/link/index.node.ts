/** The URLs that the app has opened in a test. */
export const opened: string[] = [];

export const link = {
  open: async (address: string): Promise<void> => void opened.push(address),
};
