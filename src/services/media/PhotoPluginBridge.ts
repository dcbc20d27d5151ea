import { isDiskFull } from '../../core/diskSpace';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import type { Film } from '../../platform/film/types';
import { mediaPicker } from '../../platform/mediaPicker';
import type { AlbumWish, MakeReady, Picked } from '../../platform/mediaPicker/types';
import { fileCache } from '../file/fileCache';
import { underLoading } from '../overlay/underLoading';
import type { RecordingWish } from './views';

/** Says that a file can't be read. If the phone is full, the member has been told so already. */
function tellUnreadable(failure: unknown): void {
  if (!isDiskFull(failure)) ui.toast(translate('unreadableMedia'));
}

/** Resolves with what the member picked, or `undefined`. Tells her if a picked file can't be read. */
async function orUndefined<Result>(
  choosing: Promise<MakeReady<Result> | undefined>,
): Promise<Result | undefined> {
  try {
    const makeReady = await choosing;
    return makeReady && (await underLoading(makeReady));
  } catch (failure) {
    tellUnreadable(failure);
    return undefined;
  }
}

async function album(wish: Partial<AlbumWish>): Promise<Picked> {
  const picked = await orUndefined(mediaPicker.album({ count: 0, size: 828, quality: 70, ...wish }));
  if (picked?.failure) tellUnreadable(picked.failure);
  return picked ?? { pictures: [] };
}

/** Leaves out large GIFs: all GIFs of a chat play at once, and large ones would block it. */
async function withoutLargeGifs(pictures: string[], megabytes: number): Promise<string[]> {
  const sizes = await Promise.all(pictures.map((path) => (isGif(path) ? files.size(path) : 0)));
  const small = pictures.filter((_, index) => sizes[index] <= megabytes * 1024 ** 2);
  if (small.length < pictures.length) ui.toast(format(translate('gifTooLarge'), { size: String(megabytes) }));
  return small;
}

async function record(wish: RecordingWish): Promise<Film | undefined> {
  let film: Film | undefined;
  const recorder = ui.show('videoRecorder', {
    ...wish,
    onDone(recorded) {
      film = recorded;
      recorder.close();
    },
  });
  await recorder;
  return film;
}

export const isGif = (path: string): boolean => /[.|-]gif$/i.test(path);

/**
 * Album, camera and recorder. Callers ask for permissions first. Results are paths of temporary files; when
 * the member goes back, nothing is picked. Sizes are the width of a picture in pixels, qualities go up to
 * 100, lengths are seconds.
 */
export const PhotoPluginBridge = {
  /** `square` lets the member choose a square part, as avatars need it. */
  selectImage: async (count: number, size: number, quality: number, square = false): Promise<string[]> =>
    (await album({ count, size, quality, square })).pictures,

  async selectGifAndPic(count: number, size: number, quality: number, gifLimit: number): Promise<string[]> {
    const { pictures } = await album({ count, size, quality, gifs: true });
    return withoutLargeGifs(pictures, gifLimit);
  },

  /** The film may exceed `maxSeconds`, as not every album can cut films: `chooseFilm` and `shortened` do. */
  selectAlbumVideo: async (maxSeconds: number): Promise<Film | undefined> =>
    (await album({ video: maxSeconds })).video,

  async selectAlbumPhotoAndVideo(
    count: number,
    size: number,
    quality: number,
    maxSeconds: number,
    gifLimit: number,
  ): Promise<Picked> {
    const { pictures, video } = await album({ count, size, quality, gifs: true, video: maxSeconds });
    const isLong = video !== undefined && video[2] > maxSeconds * 1000 + 500;
    if (isLong) {
      ui.toast(translate('videoIsTooLong'));
      for (const path of [video[0], video[1]]) fileCache.rm(path);
    }
    return { pictures: await withoutLargeGifs(pictures, gifLimit), video: isLong ? undefined : video };
  },

  takePhoto: (size: number, quality: number, front = false, square = false): Promise<string | undefined> =>
    orUndefined(mediaPicker.photo({ size, quality, front, square })),

  /** The photo that the member took while Android had ended the app. */
  lostPhoto: async (size: number, quality: number): Promise<string | undefined> =>
    mediaPicker.lostPhoto && orUndefined(mediaPicker.lostPhoto({ size, quality })),

  takeVideo: (min: number, max: number, front = false): Promise<Film | undefined> =>
    record({ min, max, front }),

  /** Shows `words` to be read aloud while the member records himself. */
  recordVideo: (words: string): Promise<Film | undefined> => record({ min: 2, max: 15, front: true, words }),
};
