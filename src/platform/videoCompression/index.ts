import { NativeModules } from 'react-native';
import type * as Compressor from 'react-native-compressor';
import { withTimeout } from '../../utils/withTimeout';
import { appState } from '../appState';
import { fileAt } from '../files';
import type { VideoCompression } from './types';

/** Bits per second of a compressed film: clear on a phone, and a minute stays below 20 MB. */
const clearBitrate = 2_500_000;
/** The size to aim for, in bits: 45 MB, because the service accepts films of up to 50 MB. */
const maxBits = 45 * 8 * 1024 ** 2;

/** The library's encoder. An installed app of an earlier build has no such module. */
const encoder: typeof Compressor.Video | undefined =
  NativeModules.Compressor && (require('react-native-compressor') as typeof Compressor).Video;

type Options = Parameters<typeof Compressor.Video.compress>[1];

/**
 * Compresses a film. Resolves to `undefined` when the encoder fails, or takes longer than `limit`: the film
 * is then sent as it is. If the phone takes the encoder away while the app is in the background, the
 * compression starts again when the member is back.
 */
async function encode(film: string, options: Options, limit: number): Promise<string | undefined> {
  let wasCovered = false;
  let stop = () => {};
  const isBack = new Promise<void>((resolve) => {
    stop = appState.watch((state) => {
      wasCovered ||= state === 'background';
      if (wasCovered && state === 'active') resolve();
    });
  });
  const smaller = await withTimeout(limit, encoder!.compress(film, options)).catch(() => undefined);
  const isInterrupted = !smaller && wasCovered;
  if (isInterrupted) await isBack;
  stop();
  return isInterrupted ? encode(film, options, limit) : smaller;
}

export const videoCompression: VideoCompression = {
  isAble: Boolean(encoder),
  async compress(path, milliseconds) {
    if (!encoder) return undefined;
    const seconds = milliseconds / 1000;
    const film = fileAt(path);
    const bitrate = Math.round(Math.min(clearBitrate, maxBits / seconds, (film.size * 8) / seconds));
    const options = { compressionMethod: 'manual', maxSize: 1280, bitrate } as const;
    const smaller = await encode(film.uri, options, 60_000 + 10 * milliseconds);
    return smaller === film.uri ? undefined : smaller?.replace(/^file:\/\//, '');
  },
};
