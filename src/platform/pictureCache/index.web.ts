import type { PictureCache } from './types';

/** Browsers load a picture that was shown before from their own cache. */
export const pictureCache: PictureCache = { find: async () => null, clear: async () => {} };
