/** Tests play no sound. */
export const audioSession = { begin: async (): Promise<void> => {} };
