import { expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import type { AppStore } from '../../stores/shell/AppStore';
import { diamondsAsYuan, yuanAsDiamonds } from './amounts';

const configured = (backendConfig: AppStore['backendConfig']) =>
  Object.assign(createStores(), { appStore: { backendConfig } });

test.each([
  // so many yuan buy so many diamonds; then 105 diamonds in yuan, and 3 yuan in diamonds
  [1, 10, '10.5', '30'],
  [1, 1, '105', '3'],
  [7, 24, '30.62', '11'],
  [undefined, undefined, '…', '…'],
])(
  'amounts are converted at the price of ¥%s for %s diamonds',
  (recharge_rmb_cost, recharge_diamond_receive, yuan, diamonds) => {
    configured({ recharge_rmb_cost, recharge_diamond_receive });
    expect([diamondsAsYuan(105), yuanAsDiamonds(3)]).toEqual([yuan, diamonds]);
  },
);
