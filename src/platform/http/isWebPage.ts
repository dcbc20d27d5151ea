/** A hotel's login page comes with any status, in the place of whatever was asked for. */
export const isWebPage = (text: string): boolean => /^\s*<(!doctype|html)/i.test(text);
