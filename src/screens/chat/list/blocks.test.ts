import { expect, test } from 'vitest';
import { type Block, blocksOf } from './blocks';

type Row = { id: string };
const range = (from: number, to: number): Row[] =>
  Array.from({ length: to - from }, (_, at) => ({ id: String(from + at) }));
const ids = (blocks: Block<Row>[]) => blocks.flatMap(({ rows }) => rows.map(({ id }) => id));

const rows = range(100, 193);
const before = blocksOf(rows, []);

test.each<[string, Row[], number]>([
  ['an older page', [...range(80, 100), ...rows], 0],
  ['a new message', [...rows, { id: '193' }], 1],
  ['a changed message', rows.with(35, { id: '135' }), 1],
  ['the first message of a block is deleted', rows.filter(({ id }) => id !== '130'), 1],
  ['a failed message is sent again and becomes the newest', [...rows.toSpliced(7, 1), rows[7]], 2],
])('%s: every row is there once, in order, and only changed blocks rerender', (_, next, again) => {
  const blocks = blocksOf(next, before);
  expect(ids(blocks)).toEqual(next.map(({ id }) => id));
  expect(new Set(blocks.map(({ key }) => key)).size).toBe(blocks.length);
  expect(before.filter((block) => !blocks.includes(block))).toHaveLength(again);
});
