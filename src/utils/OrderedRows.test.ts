import { expect, test } from 'vitest';
import { OrderedRows } from './OrderedRows';

test('rows move to their place when they change, and a list that was read before stays as it was', () => {
  const rows = new OrderedRows<[key: string, time: number]>(
    ([key]) => key,
    ([, one], [, other]) => other - one,
  );
  const order = () => rows.list.map(([key]) => key).join('');
  rows.fill([
    ['a', 1],
    ['b', 9],
    ['c', 5],
  ]);
  const first = rows.list;
  rows.put(['a', 7]);
  rows.put(['d', 5]);
  expect(order()).toBe('bacd');
  rows.put(['b', 0]);
  rows.remove('d');
  rows.remove('nobody');
  expect(order()).toBe('acb');
  expect(first.map(([key]) => key).join('')).toBe('bca');
});
