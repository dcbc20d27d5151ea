/** iPhones need no permission for a wireless headset. */
export const askForHeadset = async (): Promise<void> => {};
