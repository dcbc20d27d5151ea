/** A browser shares the speaker out by itself. */
export const audioSession = { begin: async (): Promise<void> => {} };
