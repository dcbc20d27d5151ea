import { Image } from 'expo-image';
import type { PictureCache } from './types';

export const pictureCache: PictureCache = {
  find: (url) => Image.getCachePathAsync(url),
  clear: async () => void (await Image.clearDiskCache()),
};
