import { expect, test } from 'vitest';
import { format } from './format';

test.each([
  [
    format('${nickname} sent ¥${money} in ${name}', { nickname: '1984', money: 1200.5 }),
    '1984 sent ¥1,200.5 in ${name}',
  ],
  [format('${a}, ${a}${b}!', { a: 'Bo', b: '' }), 'Bo, Bo!'],
  [format('${nickname} won ${money}', { nickname: '${money}$&', money: 0 }), '${money}$& won 0'],
  [format('Uploading: ${0}/${1}', 3, 10), 'Uploading: 3/10'],
  [format('Uploading: ${0}/${1}', 3), 'Uploading: 3/'],
  [format('${0}'), '${0}'],
  [format('${num} diamonds for ${a} bets', { num: 1, a: 2 }), '1 diamond for 2 bets'],
  [format('${0} is here', 'שרה'), '\u200E\u2068שרה\u2069 is here'], // the sentence stays left to right
  // Names that were stored with signs of their own: the sentence after them stays as it is, too.
  [format('${0} is here', 'Jo\u202E\u2067'), 'Jo\u2067\u2069 is here'],
  [format('${0} is here', '\u2069\u202Aשרה'), '\u200E\u2068שרה\u2069 is here'],
  [
    format('${0} was sent', format('The gift for ${0}', 'שרה')),
    '\u200E\u2068The gift for \u200E\u2068שרה\u2069\u2069 was sent',
  ],
])('a text with filled placeholders: %s', (text, expected) => {
  expect(text).toBe(expected);
});
