/**
 * The fields of a message's content that hold paths of files on the phone. Spread `localPaths` over the
 * content before it is sent, to remove these paths.
 */
export const localPaths = {
  path: undefined,
  originPath: undefined,
  thumbnailPath: undefined,
  videoPath: undefined,
  posterPath: undefined,
  oriVideoPath: undefined,
};

/** The fields of a message's content that hold the URLs of its files. */
export const fileAddresses = ['originUrl', 'thumbnailUrl', 'url', 'videoUrl', 'posterUrl'];
