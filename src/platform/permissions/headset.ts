/** iPhones need no permission for a wireless headset. */
export const headset = undefined;
