import { NativeModules } from 'react-native';
import type * as Compressor from 'react-native-compressor';
import { appState } from '../appState';
import { fileAt } from '../files';
import type { VideoCompression } from './types';

/** Bits for a second: clear on a phone, and a minute stays below 20 MB. */
const clear = 2_500_000;
/** Bits of the longest film. */
const most = 45 * 8 * 1024 ** 2;

/** An installed app of an earlier build has no such module. */
const encoder = NativeModules.Compressor && (require('react-native-compressor') as typeof Compressor).Video;

type Options = NonNullable<Parameters<typeof Compressor.Video.compress>[1]>;

/** Phones take the encoder away from an app that others cover: it begins anew when the member is back. */
async function encode(film: string, options: Options): Promise<string | undefined> {
  let wasCovered = false;
  let stop = () => {};
  const isBack = new Promise<void>((resolve) => {
    stop = appState.watch((state) => {
      wasCovered ||= state === 'background';
      if (wasCovered && state === 'active') resolve();
    });
  });
  try {
    return await encoder?.compress(film, options);
  } catch {
    if (!wasCovered) return undefined; // what it can't read goes out as it is
    await isBack;
  } finally {
    stop();
  }
  return encode(film, options);
}

export const videoCompression: VideoCompression = {
  isAble: Boolean(encoder),
  async compress(path, milliseconds) {
    const seconds = milliseconds / 1000;
    const film = fileAt(path);
    const bitrate = Math.round(Math.min(clear, most / seconds, (film.size * 8) / seconds));
    const smaller = await encode(film.uri, { compressionMethod: 'manual', maxSize: 1280, bitrate });
    return smaller === film.uri ? undefined : smaller?.replace(/^file:\/\//, '');
  },
};
