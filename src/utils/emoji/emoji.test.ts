import { expect, test } from 'vitest';
import { Asset } from '../../core/asset';
import { en } from '../../i18n/en';
import { speak } from '../../i18n/testing';
import { deleteLastCharacter, firstCharacters, getEmojiList } from './emoji';
import { formatMsgName, getAllIcons, haveEmo } from './emoticons';

test('the keyboard offers 76 small emoji on four pages', () => {
  const pages = getEmojiList();
  expect(pages.map((page) => page.length)).toEqual([23, 23, 23, 7]);
  expect(pages[2].slice(18, 20)).toEqual(['\u{1F640}', '\u{1F645}']);
  expect(pages[3].at(-1)).toBe('\u{1F64F}');
});

test.each([
  ['ab', 'a'],
  ['ab😀', 'ab'],
  ['好👍🏽', '好'], // a skin colour
  ['a👩‍👩‍👧‍👦', 'a'], // a family
  ['🇨🇳🇬🇧', '🇨🇳'],
  ['1❤️', '1'],
  ['12️⃣', '1'], // a framed digit
  ['x🏴󠁧󠁢󠁥󠁮󠁧󠁿', 'x'], // the flag of England
  ['cafe\u0301', 'caf'],
  ['a\n', 'a'],
  ['', ''],
])('deleting from "%s" leaves "%s"', (text, left) => {
  expect(deleteLastCharacter(text)).toBe(left);
});

test('a text is cut between its characters', () => {
  expect(firstCharacters('abc', 2)).toBe('ab');
  expect(firstCharacters('a😀b', 2)).toBe('a');
  expect(firstCharacters('a👩‍👩‍👧‍👦b', 11)).toBe('a');
  expect(firstCharacters('a👩‍👩‍👧‍👦b', 12)).toBe('a👩‍👩‍👧‍👦');
});

test('every emoticon has its pictures and a name, and the code of the withdrawn one shows none', () => {
  speak('en');
  const icons = getAllIcons();
  expect(icons).toHaveLength(63);
  expect(icons.filter((one) => !en[one.nickName] || !Asset[one._pngImg] || !Asset[one._gifImg])).toEqual([]);
  expect(haveEmo('wywgif16')).toMatchObject({ _index: 16, _gifImg: 'wywGif_16', name: 'Flower' });
  expect(haveEmo('bananagif14')).toBeUndefined();
});

test.each([
  ['[:gifcool:]', '[酷]', '[Cool]'],
  ['[:gifcool:] ', '[:gifcool:] ', '[:gifcool:] '],
  ['hi [:gifcool:]', 'hi [:gifcool:]', 'hi [:gifcool:]'],
  ['[::]', '[::]', '[::]'],
  ['[:constructor:]', '[:constructor:]', '[:constructor:]'],
])('the message %s is summed up as %s, %s', (text, chinese, english) => {
  speak('zh');
  expect(formatMsgName(text)).toBe(chinese);
  speak('en');
  expect(formatMsgName(text)).toBe(english);
});
