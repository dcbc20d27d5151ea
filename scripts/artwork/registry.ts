/** Writes the typed registry from which the app takes its pictures by key. */
import type { Catalogue, Keys } from './catalogue';

const rows = (keys: Keys) =>
  Object.entries(keys)
    .map(
      ([key, { path, width, height }]) =>
        `  ${key}: [() => require('../../../assets/${path}'), ${width}, ${height}],\n`,
    )
    .join('');

export const writeRegistry = ({ assets, localised }: Catalogue): string => `\
// Written by scripts/artwork/build.ts from the manifest beside it. Change the manifest, not this file.

import { type Picture, picturesOf, type Row, type Size, sizeOf } from './types';

export type { Picture, Size } from './types';

declare const require: (file: string) => Picture;

// Each picture's module loads when the picture is first used: all of them would delay the start.
const rows = {
${rows(assets)}} satisfies Record<string, Row>;

/** The pictures that contain text. The tables for Chinese and English have the same keys. */
const zh = {
${rows(localised.zh)}} satisfies Record<string, Row>;
const en: Record<keyof typeof zh, Row> = {
${rows(localised.en)}};

export type AssetKey = keyof typeof rows;
export type I18nAssetKey = keyof typeof zh;

export const Asset = picturesOf<AssetKey>(rows);
export const i18nAssets = { zh: picturesOf<I18nAssetKey>(zh), en: picturesOf<I18nAssetKey>(en) };

/** The size a picture is drawn at, in design points. */
export const assetSize = (key: AssetKey): Size => sizeOf(rows[key]);
export const i18nAssetSize = (key: I18nAssetKey, lang: 'zh' | 'en'): Size => sizeOf({ zh, en }[lang][key]);
`;
