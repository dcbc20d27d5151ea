import { expect, test } from 'vitest';
import { afterDeletion, placeOfFile } from './pages';

const of = (id: string, count: number) => ({ id, files: Array(count).fill({}) }) as never;
const posts = [of('a', 3), of('b', 2), of('c', 4)];

test('the pager opens at the chosen file of the chosen post', () => {
  expect(placeOfFile(posts, 'b', 1)).toBe(4);
});

test.each([
  ['b', 3], // page 3 shows the first file of post c
  ['c', 4], // no post follows: page 4 shows the last file of post b
])('after post %s is deleted, the pager shows page %i', (id, at) =>
  expect(afterDeletion(posts, id)).toBe(at),
);
