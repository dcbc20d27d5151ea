import { expect, test } from 'vitest';
import { keyValue } from '../../platform/keyValue';
import { cacheUtil } from './cacheUtil';

test('a list compares all its pages with the value of its last refresh', async () => {
  await cacheUtil.setStorage('seen', '4');
  await cacheUtil.refreshCache('seen');
  await cacheUtil.setStorage('seen', '5');
  expect(cacheUtil.getCache('seen')).toBe('4');
  await cacheUtil.refreshCache('seen');
  expect(cacheUtil.getCache('seen')).toBe('5');
  await keyValue.remove('seen'); // the next member begins anew
  await cacheUtil.refreshCache('seen');
  expect(cacheUtil.getCache('seen')).toBeUndefined();
});
