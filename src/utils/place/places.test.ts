import { expect, test } from 'vitest';
import { speak } from '../../i18n/testing';
import { cityMapping } from './cityMapping';
import { getCity } from './getCity';

test.each([
  ['Beijing', '北京市', 'Beijing'],
  ['北京市', '北京市', 'Beijing'],
  ['苏州市', '苏州市', 'Suzhou苏州'],
  ['重庆市', '重庆市', 'Chongqing'],
  ['上海', '上海', 'Shanghai'],
  ['Geneva ', '日内瓦', 'Geneva '],
  ['Geneva', 'Geneva', 'Geneva'],
  ['蒙特维的亚', '蒙特维的亚', 'Montevideo '],
  ['Atlantis', 'Atlantis', 'Atlantis'],
])('%s is %s in Chinese and %s in English', (name, chinese, english) => {
  speak('zh');
  expect(getCity(name)).toBe(chinese);
  speak('en');
  expect(getCity(name)).toBe(english);
});

test('every Chinese name leads back to one city', () => {
  expect(new Set(Object.values(cityMapping)).size).toBe(572);
});
