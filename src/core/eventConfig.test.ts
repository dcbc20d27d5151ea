import { reaction } from 'mobx';
import { beforeEach, expect, test } from 'vitest';
import type { SelfStore } from '../stores/shell/SelfStore';
import { ApiEvent } from './enums';
import { EventConfig } from './eventConfig';
import { createStores } from './registry';

let hub: EventConfig;
beforeEach(() => {
  hub = new EventConfig();
  createStores().selfStore = { userInfo: { id: '7' } } as unknown as SelfStore;
});

test('observers react again to an equal event, but not to the same update', () => {
  const heard: unknown[] = [];
  reaction(
    () => hub.apiEvent,
    (event) => heard.push(event?.type),
  );
  hub.emitApiEvent(ApiEvent.Unstable);
  hub.emitApiEvent(ApiEvent.Unstable);
  hub.clearApiEvent();
  expect(heard).toEqual([ApiEvent.Unstable, ApiEvent.Unstable, undefined]);

  const updates: unknown[] = [];
  reaction(
    () => hub.liveUpdate,
    (update) => updates.push(update),
  );
  hub.emitLiveUpdate(0.5);
  hub.emitLiveUpdate(0.5);
  expect(updates).toEqual([0.5]);
});

test('arrivals are shown one by one, diamonds before coupons', () => {
  const shown: unknown[] = [];
  hub.emitCouponChangeEvent('add', { coupon_config_id: 3, merchant_id: 9 });
  hub.emitDiamondChangeEvent('add', { diamonds: 10, tips: 'Welcome' });
  hub.emitDiamondChangeEvent('add', { diamonds: 20 });
  reaction(
    () => hub.accountChangeData,
    ([first]) => shown.push(first && ('num' in first ? first.num : first.merchant_id)),
    { fireImmediately: true },
  );
  hub.emitDiamondChangeEvent('remove');
  hub.emitDiamondChangeEvent('remove');
  hub.emitCouponChangeEvent('remove');
  hub.emitCouponChangeEvent('remove');
  expect(shown).toEqual([10, 20, 9, undefined, undefined]);
});

test.each([
  ['7', true],
  [7, true],
  ['8', false],
  [undefined, false],
])('member 7 is told of diamonds for member %s: %s', (user_id, mine) => {
  hub.emitInAppRechargeEvent({ user_id: user_id as string, diamonds: 5 });
  hub.emitWebpayBuyCardEvent(user_id as string);
  expect(!!hub.inAppRechargeEvent).toBe(mine);
  expect(!!hub.webpayBuyCardEvent).toBe(mine);
  createStores().selfStore.userInfo = undefined;
  hub = new EventConfig();
  hub.emitWebpayBuyCardEvent(user_id as string);
  expect(hub.webpayBuyCardEvent).toBeUndefined();
});
