import { clamp } from '../../../../components/clamp';

/**
 * The geometry of a page of animated emoji: two rows of five cells, counted from 0. All lengths in points.
 */
export const cellSize = 71;
export const edge = 10;
const columns = 5;
export const perPage = 2 * columns;

/** Returns the index of the emoji at a point of the page, or `undefined` beside the emoji. */
export function cellAt(x: number, y: number): number | undefined {
  const column = Math.floor((x - edge) / cellSize);
  const row = Math.floor(y / cellSize);
  const inside = column >= 0 && column < columns && row >= 0 && row < 2;
  return inside ? row * columns + column : undefined;
}

export const bubbleSize = { width: 100, height: 104 };

/**
 * Places the preview bubble of a held emoji inside the screen. The bubble's arrow, at `pointer`, points to
 * the emoji's cell.
 */
export function bubbleAt(cell: number): { left: number; top: number; pointer: number } {
  const column = cell % columns;
  const row = Math.floor(cell / columns);
  const middle = edge + (column + 0.5) * cellSize;
  const rightmost = edge + columns * cellSize - bubbleSize.width;
  const left = clamp(middle - bubbleSize.width / 2, edge, rightmost);
  return { left, top: row * cellSize + edge - bubbleSize.height, pointer: middle - left };
}
