import { ApiFailure } from '../../api/ApiFailure';
import { type ChargeOrder, rechargeApi } from '../../api/rechargeApi';
import { PayCallbackKey } from '../../core/enums';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import type { Payment } from '../../models/payment';
import { type PayChannel, type PayResult, successKeys } from '../../models/purchase';
import { payment as payModule } from '../../platform/payment';
import { wechat } from '../../platform/wechat';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { underLoading } from '../overlay/underLoading';
import type { PaySheet, Purchase } from '../overlay/views';
import { tellRefusal } from '../refusal/tellRefusal';
import { pay } from './journal';
import { type Order, order } from './orders';
import { NotPaid } from './payable';
import { pendingPayments } from './pendingPayments';

const owned = 'Already Purchased';
const refusals: Record<string, TextKey> = {
  'amount format invalid': 'payAmountChanged',
  'is_coupon prohibit': 'payCouponRefused',
  'user_coupon_id not exist': 'payCouponUnknown',
  'lifestyle_merchant_reserve_id not found': 'payOrderUnknown',
  [owned]: 'payCardOwned',
  'black_card error': 'payBlackCard',
  'U R Tourist': 'payGuest',
  'U R Girl': 'payCardForMen',
};

/** Before the time `until`, only the page that sold diamonds tells the member that they have arrived. */
const quiet = resetAtSignOut({ until: 0 });
/** How long after a payment the diamonds may arrive. */
const latestArrival = 10_000;

/** Whether the page that sold the diamonds tells of their arrival. True for one arrival only. */
export function isToldOnPage(): boolean {
  const isTold = TimeUtils.now() < quiet.until;
  quiet.until = 0;
  return isTold;
}

/** Shows the page on which the member pays. Resolves with whether the member went through to its end. */
async function showPage({ charge: { pay_url = '', frontURL = '' } }: ChargeOrder): Promise<boolean> {
  let returned = false;
  const page = ui.show('payPage', {
    url: pay_url,
    frontURL,
    onReturn() {
      returned = true;
      page.close();
    },
  });
  await page;
  return returned;
}

/** Thrown when the result is unknown: the service is then asked until it knows. */
const unanswered = () => new ApiFailure({ error: 'No result' });

/** Whoever leaves the payment page early may have paid all the same: only the service knows. */
async function payOnPage(charged: ChargeOrder): Promise<PayCallbackKey | undefined> {
  const returned = await showPage(charged);
  const { result } = await underLoading(() => rechargeApi.getChargeResult(charged.order_no, 2)).catch(() => {
    throw unanswered();
  });
  if (result === 'success') return undefined;
  if (returned && result !== 'cancel') throw unanswered();
  return PayCallbackKey.PayCancel;
}

/** Pays in the phone's payment module, which usually returns the result itself. */
async function payInModule({ charge }: ChargeOrder): Promise<PayCallbackKey | undefined> {
  const result = await payModule.pay(charge);
  if (!result) throw unanswered();
  return result === 'success' ? undefined : PayCallbackKey.PayCancel;
}

async function tryToPay(
  { isToldOnPage, isWanted, onTry, ...purchase }: PaySheet,
  channel: PayChannel,
  close: () => void,
): Promise<PayResult | undefined> {
  let failure: PayResult | undefined;

  /** Creates the order. Throws `NotPaid` when it is refused, or when the member doesn't want it any more. */
  const charge = async (): Promise<ChargeOrder> => {
    const { payType: type, details } = purchase;
    try {
      const charged = await rechargeApi.createCharge({ type, channel, details });
      if (!charged.charge) throw unanswered();
      if (isWanted()) return charged;
    } catch (refusal) {
      if (!(refusal instanceof ApiFailure)) throw refusal;
      const reason = refusals[refusal.message];
      if (refusal.message === owned) failure = 'owned';
      if (isWanted()) tellRefusal(refusal, {}, reason);
    }
    throw new NotPaid('not begun');
  };

  const carryOut = async (payment: Payment): Promise<Purchase> => {
    const charged = await charge();
    close();
    const byWechat = charged.charge.channel === 'wx';
    if (byWechat && !(await wechat.isInstalled())) {
      failure = PayCallbackKey.uninstallWX;
      throw new NotPaid('not begun');
    }
    const noted: Order = { ...purchase, orderNo: charged.order_no };
    await pendingPayments.save(Object.assign(payment, { wish: JSON.stringify(noted) }));
    if (isToldOnPage) quiet.until = Number.POSITIVE_INFINITY;
    const inModule = payModule.available && (byWechat || channel !== 'allpay');
    try {
      failure = await (inModule ? payInModule : payOnPage)(charged);
    } finally {
      payment.time = TimeUtils.now(); // the search for a late result begins here
    }
    if (failure) throw new NotPaid('canceled');
    return purchase;
  };

  const outcome = await pay(order, { ...purchase, carryOut }, purchase.actualMoney);
  const { paid } = outcome;
  if (quiet.until) quiet.until = paid ? TimeUtils.now() + latestArrival : 0;
  if (paid || failure === 'owned') close();
  return outcome.paid ? successKeys[(outcome.answer ?? purchase).payType] : failure;
}

/**
 * Pays for what the sheet offers, through the channel that the member has chosen. The sheet closes before the
 * member pays elsewhere, so the page that opened it gets the result through `onTry`.
 */
export async function payFor(sheet: PaySheet, channel: PayChannel, close: () => void): Promise<void> {
  const result = tryToPay(sheet, channel, close);
  sheet.onTry(result);
  await result;
}
