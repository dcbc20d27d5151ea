import { blobOf, keep } from '../files/index.web';
import { loadConverter } from '../film/loadConverter.web';
import { encodeInTime } from './aims';
import type { VideoCompression } from './types';

export const videoCompression: VideoCompression = {
  isAble: () =>
    loadConverter().then(
      ({ canConvert }) => canConvert(),
      () => false,
    ),
  async compress(path, milliseconds, { onProgress, signal } = {}) {
    const { playableCopy } = await loadConverter();
    const film = await blobOf(path);
    const encode = async (over: AbortSignal) =>
      keep(await playableCopy(film, { onProgress, signal: over }), 'mp4');
    return encodeInTime(milliseconds, encode, signal);
  },
};
