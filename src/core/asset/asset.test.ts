import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { Asset, assetSize, i18nAssetSize, i18nAssets, type Picture, type Size } from '.';

const fileOf = (picture: Picture) => join('assets', (picture as { uri: string }).uri);

/** Reads width and height in pixels from the header of a PNG or GIF file. */
function pixels(file: string): Size | undefined {
  const bytes = readFileSync(file);
  if (file.endsWith('.png')) return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  if (file.endsWith('.gif')) return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
  return undefined;
}

const all: [key: string, picture: Picture, size: Size][] = [
  ...Object.entries(Asset).map(([key, picture]): [string, Picture, Size] => [
    key,
    picture,
    assetSize(key as keyof typeof Asset),
  ]),
  ...(['zh', 'en'] as const).flatMap((lang) =>
    Object.entries(i18nAssets[lang]).map(([key, picture]): [string, Picture, Size] => [
      `${lang} ${key}`,
      picture,
      i18nAssetSize(key as keyof typeof i18nAssets.zh, lang),
    ]),
  ),
];

test('every picture has its file, sharp enough for its size and not stretched by it', () => {
  const wrong = all.filter(([, picture, { width, height }]) => {
    const real = pixels(fileOf(picture));
    if (!real) return statSync(fileOf(picture)).size === 0;
    const scale = real.width / width;
    return scale < 1 || Math.abs(real.height - height * scale) > 2;
  });
  expect(wrong.map(([key]) => key)).toEqual([]);
});

test('the pictures whose keys are put together from data exist', () => {
  const keys = [
    ...['pig', 'rabbit', 'dog', 'monkey', 'cat'].map((animal) => `animal_${animal}`),
    ...[...'0123456789'].flatMap((digit) => [`animals_digit_${digit}`, `praise_${digit}`]),
    'praise_x',
  ];
  expect(keys.filter((key) => !(key in Asset))).toEqual([]);
});

test('the built-in artwork stays under 12 MB', () => {
  const files = new Set(all.map(([, picture]) => fileOf(picture)));
  const weight = [...files].reduce((sum, file) => sum + statSync(file).size, 0);
  expect(weight).toBeLessThan(12 * 1024 * 1024);
});
