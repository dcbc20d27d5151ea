import type { PictureCache } from './types';

/** A browser answers a second request from its own cache. */
export const pictureCache: PictureCache = { find: async () => null, clear: async () => {} };
