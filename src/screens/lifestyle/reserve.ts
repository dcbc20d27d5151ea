import { isUnanswered } from '../../api/ApiFailure';
import { lifestyleApi } from '../../api/lifestyleApi';
import { isYes, PayCallbackKey } from '../../core/enums';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { BookedMerchant, LifestyleCoupon, LifestyleReservation } from '../../models/lifestyle';
import { PayTypeEnum, ReserveTypeEnum } from '../../models/purchase';
import { underLoading } from '../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { purchase } from '../../services/spending/purchase';
import { toCents } from '../../utils/money';

export interface Booking {
  merchant: BookedMerchant;
  name: string;
  /** The time of the visit, in milliseconds since 1970. */
  time: number;
  num: number;
  /** A coupon that covers one person. */
  coupon?: LifestyleCoupon;
  /** The tab that lists the place. It is loaded again after a coupon was used. */
  tab?: string | number;
}

const priceOf = ({ merchant, num }: Booking, people = num) => toCents((merchant.info.money ?? 0) * people);

/** The amount to pay now for a reservation, in yuan. */
export const dueFor = (booking: Booking): number => priceOf(booking, booking.num - (booking.coupon ? 1 : 0));

const refusals: Refusals = {
  'Merchant Is Down': 'bookingPlaceClosed',
  'Need Pay': 'bookingNeedsDeposit',
  'is_coupon prohibit': 'bookingCouponsRefused',
  404: ({ message }) => message === 'user_coupon_id not exist' && ui.toast(translate('bookingCouponUnknown')),
};

function finish({ merchant, coupon, tab }: Booking): void {
  const { lifestyleListStore, lifestyleDetailStore } = createStores();
  lifestyleListStore.updateMerchant(merchant.id, (one) => ({ ...one, reserve_num: one.reserve_num + 1 }));
  if (coupon) {
    const left = (merchant.coupon ?? []).filter(({ id }) => id !== coupon.id);
    lifestyleListStore.removeCoupon(coupon.id);
    lifestyleDetailStore.update(merchant.id, () => ({ coupon: left }));
    if (tab !== undefined) lifestyleListStore.listOf(tab).load();
  }
  ui.toast(translate('reserveSuccess'), 'success');
}

const cancelled = 4;

async function isBooked(place: string, { name, num, reserve_time }: LifestyleReservation): Promise<boolean> {
  const { list } = await lifestyleApi.getMyLifestyle({ pos: 0, limit: 20 });
  const asked = [place, name, num, reserve_time].join();
  return list.some(
    (one) => one.status !== cancelled && [one.name, one.nickname, one.num, one.reserve_time].join() === asked,
  );
}

/** Reservations whose response got lost, and which may exist already. */
const { doubts } = resetAtSignOut({ doubts: new Set<string>() });

/**
 * Makes a free reservation. After a lost response, the list of reservations shows whether it exists, so that
 * it isn't made twice.
 */
async function book(place: string, details: LifestyleReservation): Promise<void> {
  const wish = JSON.stringify(details);
  if (doubts.has(wish) && (await isBooked(place, details))) return;
  try {
    await lifestyleApi.reserve(details);
  } catch (failure) {
    if (!isUnanswered(failure)) throw failure;
    doubts.add(wish);
    if (!(await isBooked(place, details).catch(() => false))) throw failure;
  }
}

/** Makes a reservation, with a payment if it isn't free. Resolves to whether it is booked. */
export async function reserve(booking: Booking): Promise<boolean> {
  const { merchant, name, time, num, coupon } = booking;
  const due = dueFor(booking);
  const isPriced = priceOf(booking) > 0;
  const details = {
    merchant_id: merchant.id,
    name: name.trim(),
    num,
    reserve_time: Math.floor(time / 1000),
    ...(coupon && isPriced && { user_coupon_id: String(coupon.id) }),
  };
  if (due > 0) {
    ui.hideKeyboard();
    const result = await purchase({
      payType: PayTypeEnum.reserve,
      reserveType: isYes(merchant.info.is_buy) ? ReserveTypeEnum.full : ReserveTypeEnum.downPayment,
      goods: merchant.info.name,
      actualMoney: due,
      original_money: coupon && priceOf(booking),
      details,
    });
    if (result !== PayCallbackKey.reserveSuccess) return false;
    finish(booking);
    return true;
  }
  try {
    await underLoading(() => book(merchant.info.name, details));
  } catch (failure) {
    tellRefusal(failure, refusals);
    return false;
  }
  finish(isPriced ? booking : { ...booking, coupon: undefined });
  return true;
}
