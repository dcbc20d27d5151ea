/**
 * Whether a response is a web page. The login page of a hotel's Wi-Fi takes the place of any response, with
 * any status.
 */
export const isWebPage = (text: string): boolean => /^\s*<(!doctype|html)/i.test(text);
