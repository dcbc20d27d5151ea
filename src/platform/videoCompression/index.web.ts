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
    const encode = (over: AbortSignal) => playableCopy(film, { onProgress, signal: over });
    const smaller = await encodeInTime(milliseconds, encode, signal);
    return smaller && keep(smaller, 'mp4');
  },
};
