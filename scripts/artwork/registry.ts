/** Writes the typed registry from which the app takes its pictures by key. */
import type { Catalogue, Keys } from './catalogue';

const notice =
  '// Written by scripts/artwork/build.ts from the manifest beside it. Change the manifest, not this file.\n';

const table = (keys: Keys, value: (key: string) => string) =>
  Object.keys(keys)
    .map((key) => `  ${key}: ${value(key)},\n`)
    .join('');

export function writeRegistry({ assets, localised }: Catalogue): Record<string, string> {
  // Read when asked for: nine hundred modules at once would hold up the start on a small phone.
  const load = (keys: Keys) =>
    Object.keys(keys)
      .map((key) => `  get ${key}() {\n    return require('../../../assets/${keys[key]?.path}');\n  },\n`)
      .join('');
  const size = (keys: Keys) => table(keys, (key) => `[${keys[key]?.width}, ${keys[key]?.height}]`);
  const path = (keys: Keys) => table(keys, (key) => `'${keys[key]?.path}'`);
  return {
    'index.ts': `${notice}
import type { Picture } from './types';

export * from './sizes';
export type { Picture, Size } from './types';

declare const require: (file: string) => Picture;

export const Asset = {
${load(assets)}};

/** The pictures that differ by language: both tables have the same keys. */
const zh = {
${load(localised.zh)}};
const en: typeof zh = {
${load(localised.en)}};
export const i18nAssets = { zh, en };
`,
    'index.node.ts': `${notice}
import type { Asset as Assets, i18nAssets as Localised } from './index';
import { named } from './types';

export * from './sizes';
export type { Picture, Size } from './types';

export const Asset: typeof Assets = named({
${path(assets)}});

export const i18nAssets: typeof Localised = {
  zh: named({
${path(localised.zh).replace(/^/gm, '  ').trimEnd()}
  }),
  en: named({
${path(localised.en).replace(/^/gm, '  ').trimEnd()}
  }),
};
`,
    'sizes.ts': `${notice}
import { type Size, sizeOf } from './types';

const sizes = {
${size(assets)}} satisfies Record<string, [width: number, height: number]>;

const localisedSizes = {
  zh: {
${size(localised.zh).replace(/^/gm, '  ').trimEnd()}
  },
  en: {
${size(localised.en).replace(/^/gm, '  ').trimEnd()}
  },
} satisfies Record<string, Record<string, [width: number, height: number]>>;

export type AssetKey = keyof typeof sizes;
export type I18nAssetKey = keyof typeof localisedSizes.zh;

/** The size a picture is drawn at, in design points. */
export const assetSize = (key: AssetKey): Size => sizeOf(sizes[key]);
export const i18nAssetSize = (key: I18nAssetKey, lang: 'zh' | 'en'): Size =>
  sizeOf(localisedSizes[lang][key]);
`,
  };
}
