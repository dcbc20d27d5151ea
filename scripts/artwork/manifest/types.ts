import type { Drawing } from '../draw';

export interface PictureOptions {
  /** Pixels for each design point; 3 unless the picture is so soft that fewer do. */
  scale?: number;
  /** Length of an animated picture in seconds. */
  seconds?: number;
}

/** Drawn width and height in design points, the drawing, and the file when its name isn't the key. */
export type Picture = [
  width: number,
  height: number,
  drawing: Drawing,
  file?: string,
  options?: PictureOptions,
];

/** A picture of its own, or the key of the picture whose file is used as well. */
export type Entry = Picture | string;

export interface Folder {
  folder: string;
  pictures: Record<string, Entry>;
}

export const folder = (name: string, pictures: Record<string, Entry>): Folder => ({ folder: name, pictures });

/** A numbered family: `prefix1`, `prefix2` and so on, from a list. */
export function numbered<T>(
  prefix: string,
  list: readonly T[],
  entry: (item: T, number: number) => Entry,
): Record<string, Entry> {
  return Object.fromEntries(list.map((item, i) => [`${prefix}${i + 1}`, entry(item, i + 1)]));
}
