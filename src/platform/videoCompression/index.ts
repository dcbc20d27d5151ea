import { NativeModules } from 'react-native';
import type * as Compressor from 'react-native-compressor';
import { fileAt } from '../files';
import type { VideoCompression } from './types';

/** Bits for a second: clear on a phone, and a minute stays below 20 MB. */
const clear = 2_500_000;
/** Bits of the longest film. */
const most = 45 * 8 * 1024 ** 2;

/** An installed app of an earlier build has no such module. */
const encoder = NativeModules.Compressor && (require('react-native-compressor') as typeof Compressor).Video;

export const videoCompression: VideoCompression = {
  isAble: Boolean(encoder),
  async compress(path, milliseconds) {
    const seconds = milliseconds / 1000;
    const film = fileAt(path);
    const bitrate = Math.round(Math.min(clear, most / seconds, (film.size * 8) / seconds));
    const options = { compressionMethod: 'manual', maxSize: 1280, bitrate } as const;
    // What it can't read goes out as it is.
    const smaller: string | undefined = await encoder?.compress(film.uri, options).catch(() => undefined);
    return smaller === film.uri ? undefined : smaller?.replace(/^file:\/\//, '');
  },
};
