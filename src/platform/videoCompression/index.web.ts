import type { VideoCompression } from './types';

/** Browsers could only encode a video while they play it. */
export const videoCompression: VideoCompression = { isAble: false, compress: async () => undefined };
