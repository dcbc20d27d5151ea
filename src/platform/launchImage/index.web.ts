/** A browser shows the page's own background instead. */
export const launchImage = { hide() {} };
