import { expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { factsOf } from './facts';

const anna = { age: 25, city: 'Shanghai', zodiac: '白羊座' };

test.each([
  [anna, '25岁  上海市  白羊座', '25  Shanghai  Aries'],
  [{ ...anna, flag_address: -1 }, '25岁  位置保密  白羊座', '25  Location Hidden  Aries'],
  [{ flag_address: -1 }, '位置保密  ', 'Location Hidden  '],
  [{ age: 0, city: '', zodiac: null }, '', ''],
  [{ age: '', zodiac: '蛇夫座' }, '', ''],
])('the line below the name for %o', (user, zh, en) => {
  speak('zh');
  expect(factsOf(user)).toBe(zh);
  speak('en');
  expect(factsOf(user)).toBe(en);
});
