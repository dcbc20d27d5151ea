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
  ['no later message has arrived', [at('a', 1), at('b', 9), at('a', 3)], at('a', 4), 3],
  ['a later message of the sender has arrived first', [at('a', 1), at('a', 3)], at('a', 2), 1],
  [
    'two later messages have arrived first, with an answer between them',
    [at('a', 1), at('a', 3), at('b', 0), at('a', 4)],
    at('a', 2),
    1,
  ],
  ['the later message is by another sender, whose clock may be wrong', [at('b', 90)], at('a', 2), 1],
  ['an own message, after the clock of the phone was set back', [at('me', 30), at('me', 2)], at('me', 4), 2],
  ['a notice with an earlier time', [at('system', 9, System)], at('system', 2, System), 1],
  ['a packet, whose time is only exact to the second', [at('a', 1400)], at('a', 1000, Packet), 1],
  ['a message that is more than a minute late', [at('a', 100_000)], at('a', 2), 1],
])('the place of a new message: %s', (_, list, chat, place) => {
  expect(placeOf(chat, list)).toBe(place);
});
