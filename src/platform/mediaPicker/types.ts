import type { Film } from '../film/types';
import type { Wanted } from '../pictureEditor/types';

export interface AlbumWish extends Wanted {
  /** How many pictures the member may pick at most; 0 when only a video is wanted. */
  count: number;
  /** GIFs stay as they are, and their paths end in ".gif". Otherwise they become still pictures. */
  gifs?: boolean;
  /**
   * If set, the member can also pick one video of up to this many seconds. Only iPhones can cut a longer one.
   */
  video?: number;
}

export interface Picked {
  pictures: string[];
  video?: Film;
  /** The error with which reading another chosen file has failed: that file is left out. */
  failure?: unknown;
}

/**
 * The device's own album and camera. Both resolve when the member has chosen, to a function that prepares the
 * files, which may take seconds; or to `undefined` when he has cancelled. All files are temporary.
 */
export interface MediaPicker {
  album(wish: AlbumWish): Promise<MakeReady<Picked> | undefined>;
  photo(wish: Wanted & { front?: boolean }): Promise<MakeReady<string> | undefined>;
  /** The photo that the member took while Android had ended the app, to make room for the camera. */
  lostPhoto?(wish: Wanted): Promise<MakeReady<string> | undefined>;
}

export type MakeReady<Result> = () => Promise<Result>;
