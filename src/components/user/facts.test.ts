import { expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { factsOf } from './facts';

const anna = { age: 25, city: 'Shanghai', zodiac: '白羊座', flag_address: -1 };

test.each([
  [anna, false, '25岁  上海市  白羊座', '25  Shanghai  Aries'],
  [anna, true, '25岁  位置保密  白羊座', '25  Location Hidden  Aries'],
  [{ flag_address: -1 }, true, '位置保密  ', 'Location Hidden  '],
  [{ age: 0, city: '', zodiac: null }, false, '', ''],
  [{ age: '', zodiac: '蛇夫座' }, false, '', ''],
])('%o, place hidden on wish: %s', (user, hide, zh, en) => {
  speak('zh');
  expect(factsOf(user, hide)).toBe(zh);
  speak('en');
  expect(factsOf(user, hide)).toBe(en);
});
