/** An iPhone finds a wireless headset without asking. */
export const askForHeadset = async (): Promise<void> => {};
