/** Paths name files of the sender's phone: nobody else has a use for them. */
export const localPaths = {
  path: undefined,
  originPath: undefined,
  thumbnailPath: undefined,
  videoPath: undefined,
  posterPath: undefined,
  oriVideoPath: undefined,
};
