import { life } from '../life/index.node';
import type { VideoCompression } from './types';

/** Tests may set an `encoder`. Without one, films are sent as they are. */
export const videoCompression: VideoCompression & { encoder?: VideoCompression['compress'] } = {
  isAble: async () => Boolean(videoCompression.encoder),
  compress: (...film) => life.guard(Promise.resolve(videoCompression.encoder?.(...film))),
};
