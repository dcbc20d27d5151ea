/**
 * The fields of a message's content that hold paths of its sender's phone. Spread over the content before it
 * is sent, they remove these paths.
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
