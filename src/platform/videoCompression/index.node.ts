import { life } from '../life/index.node';
import type { VideoCompression } from './types';

/** A test may bring an encoder. */
export const videoCompression: VideoCompression & { encoder?: VideoCompression['compress'] } = {
  get isAble() {
    return Boolean(videoCompression.encoder);
  },
  compress: (path, milliseconds) =>
    life.guard(Promise.resolve(videoCompression.encoder?.(path, milliseconds))),
};
