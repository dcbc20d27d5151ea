/** In browsers, the launch image is the background of public/index.html. */
export const launchImage = { hide() {} };
