import { expect, test, vi } from 'vitest';
import { eventConfig } from '../../core/eventConfig';
import { installUi, type Shown, type Ui } from '../../core/ui';
import { installArrivals } from './arrivals';

test('arrivals are shown one at a time, diamonds before coupons, and a failing popup does not block the next', async () => {
  const shown: unknown[] = [];
  const closes: (() => void)[] = [];
  installUi({
    show(view: string, props: { diamonds?: number; type?: number }) {
      shown.push(props.diamonds ?? view);
      if (props.diamonds === 3) throw new Error('a broken popup');
      return new Promise<void>((close) => closes.push(close)) as Shown;
    },
  } as unknown as Ui);
  installArrivals();

  eventConfig.emitDiamondChangeEvent('add', { diamonds: 1 });
  eventConfig.emitCouponChangeEvent('add', { coupon_config_id: 1, merchant_id: 5 });
  eventConfig.emitDiamondChangeEvent('add', { diamonds: 3 });
  eventConfig.emitDiamondChangeEvent('add', { diamonds: 4 });
  expect(shown).toEqual([1]);
  closes[0]();
  await vi.waitFor(() => expect(shown).toEqual([1, 3, 4]));
  closes[1]();
  await vi.waitFor(() => expect(shown).toEqual([1, 3, 4, 'airportCoupon']));
  closes[2]();
  await vi.waitFor(() => expect(eventConfig.accountChangeData).toEqual([]));
});
