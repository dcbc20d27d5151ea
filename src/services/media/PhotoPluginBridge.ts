import { isFull } from '../../core/fullStore';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import type { Film } from '../../platform/film/types';
import { mediaPicker } from '../../platform/mediaPicker';
import type { AlbumWish, MakeReady, Picked } from '../../platform/mediaPicker/types';
import { underLoading } from '../overlay/underLoading';
import type { RecordingWish } from './views';

/** A full phone has been told of. */
function tell(failure: unknown): void {
  if (!isFull(failure)) ui.toast(translate('unreadableMedia'));
}

/** What can't be read counts as not picked, but the member hears of it. */
async function told<Result>(choosing: Promise<MakeReady<Result> | undefined>): Promise<Result | undefined> {
  try {
    const makeReady = await choosing;
    return makeReady && (await underLoading(makeReady));
  } catch (failure) {
    tell(failure);
    return undefined;
  }
}

async function album(wish: Partial<AlbumWish>): Promise<Picked> {
  const picked = await told(mediaPicker.album({ count: 0, size: 828, quality: 70, ...wish }));
  if (picked?.failure) tell(picked.failure);
  return picked ?? { pictures: [] };
}

/** Every GIF of a chat plays at once: large ones would stop it. */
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

/** How a picked GIF is told from still pictures. */
export const isGif = (path: string): boolean => /[.|-]gif$/i.test(path);

/**
 * Album, camera and recorder. Callers ask for permissions first. Paths are those of temporary files; whoever turns
 * back has picked nothing. Sizes are pixels of a picture's width, qualities go up to 100, lengths are seconds.
 */
export const PhotoPluginBridge = {
  /** `square` lets the member choose a square part, as avatars need it. */
  selectImage: async (count: number, size: number, quality: number, square = false): Promise<string[]> =>
    (await album({ count, size, quality, square })).pictures,

  async selectGifAndPic(count: number, size: number, quality: number, gifLimit: number): Promise<string[]> {
    const { pictures } = await album({ count, size, quality, gifs: true });
    return withoutLargeGifs(pictures, gifLimit);
  },

  /** Not every album can cut a longer one: `chooseFilm` and `shortened` do. */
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
    if (isLong) ui.toast(translate('videoIsTooLong'));
    return { pictures: await withoutLargeGifs(pictures, gifLimit), video: isLong ? undefined : video };
  },

  takePhoto: (size: number, quality: number, front = false, square = false): Promise<string | undefined> =>
    told(mediaPicker.photo({ size, quality, front, square })),

  takeVideo: (min: number, max: number, front = false): Promise<Film | undefined> =>
    record({ min, max, front }),

  /** Shows the words while the member records himself. */
  recordVideo: (words: string): Promise<Film | undefined> => record({ min: 2, max: 15, front: true, words }),
};
