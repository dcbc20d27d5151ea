interface WithId {
  id: string;
}

export interface Block<Row> {
  key: string;
  rows: readonly Row[];
}

const most = 5;

/**
 * Divides a list into blocks that are mounted and unmounted as a whole. When rows are added at either end,
 * the other blocks stay the same objects, so that they aren't rendered again.
 */
export function blocksOf<Row extends WithId>(
  rows: readonly Row[],
  before: readonly Block<Row>[],
): Block<Row>[] {
  const old = new Map(before.map((block) => [block.key, block]));
  const blocks: Block<Row>[] = [];
  for (let from = 0, to = 1; from < rows.length; from = to, to += 1) {
    while (to < rows.length && to - from < most && !old.has(rows[to].id)) to += 1;
    const known = old.get(rows[from].id);
    const same = known?.rows.length === to - from && known.rows.every((row, at) => row === rows[from + at]);
    blocks.push(same ? known : { key: rows[from].id, rows: rows.slice(from, to) });
  }
  return blocks;
}
