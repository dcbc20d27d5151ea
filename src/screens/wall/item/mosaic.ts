interface Cell {
  left: number;
  top: number;
  width: number;
  height: number;
}

/**
 * The layouts for a number of photos. `rows` has a word for each row and a letter for each photo: tall (l),
 * wide (w), or big (B) beside a column (c) of two tall ones. A post takes the first layout whose `below` is
 * higher than the last digit of its id.
 */
type Layouts = [below: number, rows: string][];

/** The possible layouts of a post, by the number of its photos. A post always has the same one. */
const layouts: Record<number, Layouts> = {
  2: [
    [3, 'wl'],
    [6, 'lw'],
    [10, 'll'],
  ],
  3: [
    [3, 'lll'],
    [6, 'Bc'],
    [10, 'cB'],
  ],
  4: [
    [3, 'wl wl'],
    [6, 'll ll'],
    [10, 'lw wl'],
  ],
  5: [
    [3, 'wl lll'],
    [5, 'lll wl'],
    [8, 'lw lll'],
    [10, 'lll lw'],
  ],
  6: [[10, 'lll lll']],
  7: [
    [3, 'wl lll wl'],
    [6, 'lw lw lll'],
    [10, 'wl lll lw'],
  ],
  8: [
    [3, 'wl lll lll'],
    [6, 'lll wl lll'],
    [10, 'lll lll wl'],
  ],
  9: [[10, 'lll lll lll']],
};

const shape = 0.7125;

/** Returns the positions of a post's photos, in order, for an area of the given width. */
export function mosaicOf(photos: { width: number; height: number }[], postId: string, area: number): Cell[] {
  const column = (area - 3) / 3;
  const row = column / shape;
  const digit = Number(postId.slice(-1));
  const at = (left: number, top: number, columns = 1, rows = 1): Cell => ({
    left,
    top,
    width: columns * column,
    height: rows * row,
  });

  if (photos.length === 1) {
    const [{ width, height }] = photos;
    const isWide = Number(width) > Number(height) || (!(Number(width) < Number(height)) && digit < 5);
    return [isWide ? at(0, 0, 2) : at(0, 0, 2, 2)];
  }
  const own = layouts[photos.length] ?? [];
  const rows = (own.find(([below]) => digit < below) ?? own.at(-1))?.[1] ?? '';
  if (rows === 'Bc') return [at(0, 0, 2, 2), at(2 * column + 2, 0), at(2 * column + 2, row + 1)];
  if (rows === 'cB') return [at(0, 0), at(0, row + 1), at(column + 2, 0, 2, 2)];
  return rows.split(' ').flatMap((cells, line) => {
    const gap = cells.length === 3 ? 1 : 2;
    let left = 0;
    return [...cells].map((cell) => {
      const placed = at(left, line * (row + 1), cell === 'w' ? 2 : 1);
      left += placed.width + gap;
      return placed;
    });
  });
}
