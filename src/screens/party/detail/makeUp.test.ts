import { expect, test } from 'vitest';
import { createStores } from '../../../core/registry';
import { makeUpRange } from './makeUp';

test('a make-up packet holds no more than the reward was worth', () => {
  const backendConfig = { recharge_rmb_cost: 1, recharge_diamond_receive: 10 };
  Object.assign(createStores(), { appStore: { backendConfig } });
  expect(makeUpRange(3000)).toEqual({ least: 100, most: 300 });
});
