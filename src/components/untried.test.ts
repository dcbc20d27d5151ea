import { beforeEach, expect, test, vi } from 'vitest';
import { createStores } from '../core/registry';
import { keyValue } from '../platform/keyValue';
import { Untried } from './untried';

const member = (id: string) => Object.assign(createStores(), { selfStore: { userInfo: { id } } });

beforeEach(() => keyValue.clear());

test('what a member has used is no longer new, for that member', async () => {
  member('1');
  const first = new Untried();
  await first.load(['dice_', 'more_']);
  await first.use('dice_');
  expect([first.has('dice_'), first.has('more_')]).toEqual([false, true]);

  const later = new Untried();
  await later.load(['dice_', 'more_']);
  expect([later.has('dice_'), later.has('more_')]).toEqual([false, true]);
  member('2');
  await later.load(['dice_']);
  expect(later.has('dice_')).toBe(true);
});

test('a key that cannot be read gets no dot, and a dot stays when its use cannot be stored', async () => {
  member('1');
  const untried = new Untried();
  vi.spyOn(keyValue, 'get').mockRejectedValueOnce(new Error('full'));
  await untried.load(['dice_', 'more_']);
  expect([untried.has('dice_'), untried.has('more_')]).toEqual([false, true]);

  vi.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('full')).mockRejectedValueOnce(new Error('full'));
  await untried.use('more_');
  expect(untried.has('more_')).toBe(true);
});
