/** A test has no screen. */
export const launchImage = { hide() {} };
