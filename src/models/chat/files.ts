/** Overwrites the paths in a message's content before it is sent: they name files of the sender's phone. */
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
