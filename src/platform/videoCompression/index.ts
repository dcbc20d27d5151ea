import { NativeModules } from 'react-native';
import type * as Compressor from 'react-native-compressor';
import { fileAt } from '../files';
import { bitrateFor, encodeInTime, largestSide } from './aims';
import type { VideoCompression } from './types';

/** The library's encoder. An installed app of an earlier build has no such module. */
const encoder: typeof Compressor.Video | undefined =
  NativeModules.Compressor && (require('react-native-compressor') as typeof Compressor).Video;

export const videoCompression: VideoCompression = {
  isAble: async () => Boolean(encoder),
  async compress(path, milliseconds) {
    if (!encoder) return undefined;
    const film = fileAt(path);
    const bitrate = bitrateFor(film.size, milliseconds);
    const options = { compressionMethod: 'manual', maxSize: largestSide, bitrate } as const;
    const smaller = await encodeInTime(milliseconds, () => encoder.compress(film.uri, options));
    return smaller === film.uri ? undefined : smaller?.replace(/^file:\/\//, '');
  },
};
