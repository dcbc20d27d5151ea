import { life } from '../life/index.node';
import type { VideoCompression } from './types';

/** Tests may set an `encoder`. Without one, films are sent as they are. */
export const videoCompression: VideoCompression & { encoder?: VideoCompression['compress'] } = {
  get isAble() {
    return Boolean(videoCompression.encoder);
  },
  compress: (path, milliseconds) =>
    life.guard(Promise.resolve(videoCompression.encoder?.(path, milliseconds))),
};
