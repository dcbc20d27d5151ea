import type { Pixels } from '../pictureSize/types';

export interface Wanted {
  /** The widest it may be, in pixels. Small pictures stay small. */
  size: number;
  /** 1 to 100; 100 also keeps what is transparent. */
  quality: number;
  /** Only its middle, as wide as high. */
  square?: boolean;
}

export interface PictureEditor {
  /** A new file at a temporary place, small enough to be sent. */
  fit(path: string, wanted: Wanted): Promise<string>;
}

/** Which part of a picture is taken, and how large that becomes. */
export function frameOf({ width, height }: Pixels, { size, square }: Wanted) {
  const shorter = Math.min(width, height);
  const crop = square
    ? { originX: (width - shorter) / 2, originY: (height - shorter) / 2, width: shorter, height: shorter }
    : { originX: 0, originY: 0, width, height };
  const scale = Math.min(1, size / crop.width);
  return { crop, width: Math.round(crop.width * scale), height: Math.round(crop.height * scale) };
}
