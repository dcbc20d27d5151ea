import { ApiFailure } from '../../api/ApiFailure';
import { type ChargeOrder, rechargeApi } from '../../api/rechargeApi';
import { PayCallbackKey } from '../../core/enums';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import type { Payment } from '../../models/payment';
import type { PayChannel } from '../../models/purchase';
import { payment as payModule } from '../../platform/payment';
import { wechat } from '../../platform/wechat';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { underLoading } from '../overlay/underLoading';
import type { Purchase } from '../overlay/views';
import { tellRefusal } from '../refusal/tellRefusal';
import { NotPaid } from './payable';
import { pendingPayments } from './pendingPayments';

export interface Order extends Purchase {
  /** Missing until the service has created the order. */
  orderNo?: string;
  /** How the member pays. Of no use once the order was created. */
  via?: {
    channel: PayChannel;
    /** Returns false once the member has left: no payment page may open then. */
    isWanted: () => boolean;
    /** Called when the member goes to pay elsewhere. */
    onLeave: () => void;
  };
}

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

/** Thrown when the result is unknown: the service is then asked until it knows. */
const unanswered = () => new ApiFailure({ error: 'No result' });

/** Has the service create the order. Throws `NotPaid` when it refuses, or when the member has left. */
async function charge({ payType: type, details, via }: Order): Promise<ChargeOrder> {
  const { channel, isWanted } = via!;
  try {
    const charged = await rechargeApi.createCharge({ type, channel, details });
    if (!charged.charge) throw new ApiFailure({});
    if (isWanted()) return charged;
  } catch (refusal) {
    if (!(refusal instanceof ApiFailure)) throw refusal;
    if (isWanted()) tellRefusal(refusal, {}, refusals[refusal.message]);
    if (refusal.message === owned) throw new NotPaid('not begun', 'owned');
  }
  throw new NotPaid('not begun');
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

/** Whoever leaves the payment page early may have paid all the same: only the service knows. */
async function payOnPage(charged: ChargeOrder): Promise<boolean> {
  const returned = await showPage(charged);
  const { result } = await underLoading(() => rechargeApi.getChargeResult(charged.order_no, 2)).catch(() => {
    throw unanswered();
  });
  if (result !== 'success' && returned && result !== 'cancel') throw unanswered();
  return result === 'success';
}

/** Pays in the phone's payment module, which usually returns the result itself. */
async function payInModule({ charge }: ChargeOrder): Promise<boolean> {
  const result = await payModule.pay(charge);
  if (!result) throw unanswered();
  return result === 'success';
}

/**
 * Creates an order and leads the member through its payment. Resolves when it is paid, and throws `NotPaid`
 * when it isn't. The order's number is stored before anybody can pay for it.
 */
export async function checkOut(order: Order, payment: Payment): Promise<Purchase> {
  const { via, ...purchase } = order;
  const charged = await charge(order);
  via!.onLeave();
  const byWechat = charged.charge.channel === 'wx';
  if (byWechat && !(await wechat.isInstalled())) throw new NotPaid('not begun', PayCallbackKey.uninstallWX);
  const wish = JSON.stringify({ ...purchase, orderNo: charged.order_no });
  await pendingPayments.save(Object.assign(payment, { wish }));
  const inModule = payModule.available && (byWechat || via!.channel !== 'allpay');
  try {
    if (await (inModule ? payInModule : payOnPage)(charged)) return purchase;
  } finally {
    payment.time = TimeUtils.now(); // the search for a late result begins here
  }
  throw new NotPaid('canceled', PayCallbackKey.PayCancel);
}
