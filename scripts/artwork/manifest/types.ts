import type { Drawing } from '../draw';

export interface PictureOptions {
  /** Pixels for each design point. By default 3; blurred pictures need fewer. */
  scale?: number;
  /** Length of an animated picture in seconds. */
  seconds?: number;
}

/** A picture, its size in design points. Without `file`, the picture's key is the name of its file. */
export type Picture = [
  width: number,
  height: number,
  drawing: Drawing,
  file?: string,
  options?: PictureOptions,
];

/** A picture, or the key of another picture whose file is used here, too. */
export type Entry = Picture | string;

export interface Folder {
  folder: string;
  pictures: Record<string, Entry>;
}

export const folder = (name: string, pictures: Record<string, Entry>): Folder => ({ folder: name, pictures });

export type Lang = 'zh' | 'en';

/** Returns one of two texts, so that both languages can share a drawing. */
export const by = <T>(lang: Lang, zh: T, en: T): T => (lang === 'zh' ? zh : en);

/** A picture with words in it, drawn for each language. */
export const both = (make: (lang: Lang) => Picture): { zh: Entry; en: Entry } => ({
  zh: make('zh'),
  en: make('en'),
});
