/** Paths name files of the sender's phone: nobody else has a use for them. */
export const localPaths = {
  path: undefined,
  originPath: undefined,
  thumbnailPath: undefined,
  videoPath: undefined,
  posterPath: undefined,
  oriVideoPath: undefined,
};

/** Where they lie on the network. */
export const fileAddresses = ['originUrl', 'thumbnailUrl', 'url', 'videoUrl', 'posterUrl'];
