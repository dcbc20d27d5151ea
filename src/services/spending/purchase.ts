import type { RechargeOption } from '../../api/rechargeApi';
import { PayCallbackKey } from '../../core/enums';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { pageInFront, tellAbout, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { type PayResult, PayTypeEnum, successKeys } from '../../models/purchase';
import { TimeUtils } from '../../utils/time/TimeUtils';
import type { Purchase } from '../overlay/views';
import type { Order } from './checkOut';
import { pay } from './journal';
import { isReservation, order } from './orders';

const operation = 'purchase';

/** Before the time `until`, only the page that sold diamonds tells the member that they have arrived. */
const onPage = resetAtSignOut({ until: 0 });
/** How long after a payment the diamonds may arrive. */
const latestArrival = 10_000;

/** Leaves the news of arrived diamonds to the page that sold them. Returns false if no page waits for it. */
export function handOverToPage(): boolean {
  const isWaiting = TimeUtils.now() < onPage.until;
  onPage.until = 0; // it tells of one arrival only
  return isWaiting;
}

/** Why nothing was bought. */
function failureOf(what: Purchase, result?: PayResult): TextKey | undefined {
  const isCard = !isReservation(what) && what.payType !== PayTypeEnum.recharge;
  if (result === PayCallbackKey.PayCancel) return isCard ? 'payCancel' : 'CancelPayment';
  if (result !== PayCallbackKey.uninstallWX) return undefined;
  return isReservation(what) ? 'payFailedNoWeChat' : 'PaymentFailedWX';
}

/**
 * Lets the member buy diamonds, a membership card or a reservation for yuan: shows the payment services, lets
 * her pay with one, and resolves with what came of it, however long that takes. If nothing was bought, she
 * knows why. `isToldOnPage`: the caller tells of the success itself, and of the diamonds that arrive with it.
 */
export async function purchase(what: Purchase, isToldOnPage = false): Promise<PayResult | undefined> {
  ui.removeToasts(operation);
  const isHere = pageInFront();
  let isOpen = true;
  let result: Promise<PayResult | undefined> | undefined;
  const sheet = ui.show('payChannels', {
    ...what,
    async onPay(offer, channel) {
      const via = { channel, isWanted: () => isOpen && isHere(), onLeave: () => sheet.close() };
      result = payOrder({ ...offer, via }, isToldOnPage);
      if (await result) sheet.close(); // otherwise, she can try again
    },
  });
  await sheet;
  isOpen = false;
  const ending = await result;
  const failure = failureOf(what, ending);
  if (failure) tellAbout(operation, () => ui.toast(translate(failure)));
  return ending;
}

async function payOrder(wish: Order, isToldOnPage: boolean): Promise<PayResult | undefined> {
  if (isToldOnPage) onPage.until = Number.POSITIVE_INFINITY;
  const outcome = await pay(order, wish, wish.actualMoney);
  // The diamonds may have arrived before the result: then `until` is 0 already, and the next ones are news.
  if (onPage.until) onPage.until = outcome.paid ? TimeUtils.now() + latestArrival : 0;
  return outcome.paid ? successKeys[(outcome.answer ?? wish).payType] : outcome.result;
}

/** Buys a package of diamonds. During a call, a toast tells of the success, in place of the usual card. */
export async function buyDiamonds(chosen: RechargeOption, isInCall: boolean): Promise<void> {
  const diamonds = {
    payType: PayTypeEnum.recharge,
    goods: chosen.currency,
    bonus: chosen.reward_currency,
    actualMoney: chosen.money,
    details: { recharge_id: chosen.id },
  };
  const result = await purchase(diamonds, isInCall);
  if (isInCall && result === PayCallbackKey.rechargeSuccess) ui.toast(translate('PaymentSuccess'), 'success');
}
