import { expect, test } from 'vitest';
import { type Block, blocksOf } from './blocks';

type Row = { id: string };
const range = (from: number, to: number): Row[] =>
  Array.from({ length: to - from }, (_, at) => ({ id: String(from + at) }));
const ids = (blocks: Block<Row>[]) => blocks.flatMap(({ rows }) => rows.map(({ id }) => id));

const rows = range(100, 200);
const before = blocksOf(rows, []);

test.each<[string, Row[], number]>([
  ['an older page', [...range(80, 100), ...rows], 4],
  ['a new message', [...rows, { id: '200' }], 3],
  ['a changed message', rows.with(35, { id: '135' }), 3],
  ['the first message of a block is deleted', rows.filter(({ id }) => id !== '130'), 3],
  ['a failed message is sent again and becomes the newest', [...rows.toSpliced(5, 1), rows[5]], 2],
])('%s: every row once and in order, and the other blocks untouched', (_, next, untouched) => {
  const blocks = blocksOf(next, before);
  expect(ids(blocks)).toEqual(next.map(({ id }) => id));
  expect(new Set(blocks.map(({ key }) => key)).size).toBe(blocks.length);
  expect(blocks.filter((block) => before.includes(block))).toHaveLength(untouched);
});
