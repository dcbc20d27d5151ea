import type { Pixels } from '../pictureSize/types';

export interface Wanted {
  /** The largest width of the new picture, in pixels. Small pictures stay small. */
  size: number;
  /** The quality of the new picture, from 1 to 100; 100 also keeps what is transparent. */
  quality: number;
  /** Crops the picture to a square around its middle. */
  square?: boolean;
}

export interface PictureEditor {
  /** Writes a temporary file with the picture in the wanted size, and resolves to its path. */
  fit(path: string, wanted: Wanted): Promise<string>;
}

/** The part of a picture that is used, and the size to which that part is scaled. */
export function frameOf({ width, height }: Pixels, { size, square }: Wanted) {
  const shorter = Math.min(width, height);
  const crop = square
    ? { originX: (width - shorter) / 2, originY: (height - shorter) / 2, width: shorter, height: shorter }
    : { originX: 0, originY: 0, width, height };
  const scale = Math.min(1, size / crop.width);
  return { crop, width: Math.round(crop.width * scale), height: Math.round(crop.height * scale) };
}
