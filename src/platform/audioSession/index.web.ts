/** Browsers manage the sound of several apps themselves. */
export const audioSession = { begin: async (): Promise<void> => {} };
