import type { Film } from '../film/types';
import type { Wanted } from '../pictureEditor/types';

export interface AlbumWish extends Wanted {
  /** How many pictures at most; 0 when only a video is wanted. */
  count: number;
  /** GIFs stay as they are, and their paths end in ".gif". Otherwise they become still pictures. */
  gifs?: boolean;
  /** One video as well, of so many seconds. Only iPhones can cut a longer one. */
  video?: number;
}

export interface Picked {
  pictures: string[];
  video?: Film;
  /** Why something else that was chosen is missing. */
  failure?: unknown;
}

/**
 * The device's own album and camera. They answer when the member has chosen, or turned back: what has been chosen is
 * then made ready, which may take seconds. All files are temporary ones.
 */
export interface MediaPicker {
  album(wish: AlbumWish): Promise<MakeReady<Picked> | undefined>;
  photo(wish: Wanted & { front?: boolean }): Promise<MakeReady<string> | undefined>;
}

export type MakeReady<Result> = () => Promise<Result>;
