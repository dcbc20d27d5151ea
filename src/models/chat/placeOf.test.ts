import { expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { ChatContentType } from './enums';
import { placeOf } from './placeOf';

createStores().selfStore = { userInfo: { id: 'me' } } as never;

const at = (sender: string, createTime: number, contentType = ChatContentType.Text) => ({
  sender,
  createTime,
  contentType,
});
const { System, Packet } = ChatContentType;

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
  ['own words after the clock was set back', [at('me', 30), at('me', 2)], at('me', 4), 2],
  ['a notice by a slow clock', [at('system', 9, System)], at('system', 2, System), 1],
  ['a packet that only knows the second', [at('a', 1400)], at('a', 1000, Packet), 1],
  ['an old message that is told of now', [at('a', 100_000)], at('a', 2), 1],
])('%s', (_, list, chat, place) => {
  expect(placeOf(chat, list)).toBe(place);
});
