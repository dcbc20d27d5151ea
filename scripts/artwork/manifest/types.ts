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

export type Lang = 'zh' | 'en';

/** Picks a text by language, so that a drawing can be written once for both. */
export const by = <T>(lang: Lang, zh: T, en: T): T => (lang === 'zh' ? zh : en);

/** A picture with words in it, drawn for each language. */
export const both = (make: (lang: Lang) => Picture): { zh: Entry; en: Entry } => ({
  zh: make('zh'),
  en: make('en'),
});
