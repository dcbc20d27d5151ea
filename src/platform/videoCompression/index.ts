import { NativeModules } from 'react-native';
import type * as Compressor from 'react-native-compressor';
import type { VideoCompression } from './types';

/** The longer side in points, and bits for a second: clear on a phone, and a minute stays below 20 MB. */
const film = { compressionMethod: 'manual', maxSize: 1280, bitrate: 2_500_000 } as const;

/** An installed app of an earlier build has no such module. */
const encoder = NativeModules.Compressor && (require('react-native-compressor') as typeof Compressor).Video;

export const videoCompression: VideoCompression = {
  async compress(path) {
    const address = path.startsWith('/') ? `file://${path}` : path;
    // What it can't read goes out as it is.
    const smaller: string | undefined = await encoder?.compress(address, film).catch(() => undefined);
    return smaller === address ? undefined : smaller?.replace(/^file:\/\//, '');
  },
};
