/** A test hears nothing. */
export const audioSession = { begin: async (): Promise<void> => {} };
