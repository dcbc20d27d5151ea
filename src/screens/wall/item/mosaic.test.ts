import { expect, test } from 'vitest';
import { mosaicOf } from './mosaic';

const photos = (count: number) => Array.from({ length: count }, () => ({ width: 0, height: 0 }));

/** Returns the size of each photo in the mosaic in columns and rows: "2x1 1x1". */
const shapes = (count: number, id: string) =>
  mosaicOf(photos(count), id, 303)
    .map(({ width, height }) => `${Math.round(width / 100)}x${Math.round((height / 100) * 0.7125)}`)
    .join(' ');

test.each([
  [1, '14', '2x1'],
  [1, '15', '2x2'],
  [2, '10', '2x1 1x1'],
  [2, '1a', '1x1 1x1'],
  [3, '13', '2x2 1x1 1x1'],
  [3, '19', '1x1 1x1 2x2'],
  [5, '14', '1x1 1x1 1x1 2x1 1x1'],
  [5, '17', '1x1 2x1 1x1 1x1 1x1'],
  [10, '17', ''],
])('%i photos of post %s are arranged as %j', (count, id, expected) =>
  expect(shapes(count, id)).toBe(expected),
);

test('cells neither overlap nor leave the area', () => {
  for (let count = 1; count <= 9; count++)
    for (let digit = 0; digit <= 9; digit++) {
      const cells = mosaicOf(photos(count), String(digit), 303);
      expect(cells).toHaveLength(count);
      for (const one of cells) {
        expect(one.left + one.width).toBeLessThanOrEqual(303);
        for (const other of cells.filter((cell) => cell !== one))
          expect(
            one.left + one.width <= other.left + 0.01 ||
              other.left + other.width <= one.left + 0.01 ||
              one.top + one.height <= other.top + 0.01 ||
              other.top + other.height <= one.top + 0.01,
          ).toBe(true);
      }
    }
});
