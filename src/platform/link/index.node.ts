/** Where a test's phone was sent. */
export const opened: string[] = [];

export const link = {
  open: async (address: string): Promise<void> => void opened.push(address),
};
