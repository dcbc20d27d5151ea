import { expect, test } from 'vitest';
import { placeOf } from './placeOf';

const at = (sender: string, createTime: number) => ({ sender, createTime });

test.each([
  ['in order', [at('a', 1), at('b', 9), at('a', 3)], at('a', 4), 3],
  ['overtaken by one', [at('a', 1), at('a', 3)], at('a', 2), 1],
  [
    'overtaken by two, with an answer between them',
    [at('a', 1), at('a', 3), at('b', 0), at('a', 4)],
    at('a', 2),
    1,
  ],
  ['another sender has another clock', [at('b', 90)], at('a', 2), 1],
  ['an old gift that is told of now', [at('a', 100_000)], at('a', 2), 1],
])('%s', (_, list, chat, place) => {
  expect(placeOf(chat, list)).toBe(place);
});
