import { expect, test } from 'vitest';
import { formatDate } from './formatDate';

test.each([
  ['2019年3月5日', 'Mar 5, 2019'],
  ['2019-03-05', 'Mar 5, 2019'],
  ['3月15日', 'Mar 15'],
  ['星期日', 'Sun'],
  ['2019/03/05', ''],
  ['', ''],
])('"%s" is "%s" in English', (text, english) => {
  expect(formatDate(text)).toBe(english);
});
