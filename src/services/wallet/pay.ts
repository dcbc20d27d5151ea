import { ApiFailure } from '../../api/ApiFailure';
import { type ChargeOrder, rechargeApi } from '../../api/rechargeApi';
import { PayCallbackKey } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { type PayChannel, successKeys } from '../../models/pay';
import { payment } from '../../platform/payment';
import { wechat } from '../../platform/wechat';
import { underLoading } from '../overlay/underLoading';
import type { PaySheet } from '../overlay/views';

const refusals: Record<string, TextKey> = {
  'amount format invalid': 'payAmountChanged',
  'is_coupon prohibit': 'payCouponRefused',
  'user_coupon_id not exist': 'payCouponUnknown',
  'lifestyle_merchant_reserve_id not found': 'payOrderUnknown',
  'Already Purchased': 'payCardOwned',
  'black_card error': 'payBlackCard',
  'U R Tourist': 'payGuest',
  'U R Girl': 'payCardForMen',
};

/** Asks for an order. None is an answer as well: the sheet stays open for another try. */
async function order({ payType, details }: PaySheet, channel: PayChannel): Promise<ChargeOrder | undefined> {
  try {
    const answer = await rechargeApi.createCharge({ type: payType, channel, details });
    return answer.charge ? answer : undefined;
  } catch (failure) {
    if (!(failure instanceof ApiFailure)) throw failure;
    const reason = refusals[failure.message];
    if (reason && !failure.shown) ui.toast(translate(reason));
  }
}

/** What became of an order. Without an answer the member may ask again, which costs nothing. */
async function resultOf(order_no: string): Promise<string | undefined> {
  const answer = await underLoading(() => rechargeApi.getChargeResult(order_no, 2)).catch(() => undefined);
  if (answer) return answer.result;
  const { type } = await ui.ask({
    type: 2,
    modal: true,
    title: translate('paymentNotConfirmed'),
    content: translate('webUrlErrorContent'),
    cancelString: translate('backApp'),
    btnString: translate('reloadUrl'),
  });
  return type === 'confirm' ? resultOf(order_no) : undefined;
}

/** The member decides on a page, and may have paid there before leaving it: only the service knows. */
async function payOnPage({ charge, order_no }: ChargeOrder): Promise<'success' | 'cancel' | undefined> {
  let returned = false;
  const page = ui.show('payPage', {
    url: charge.pay_url ?? '',
    frontURL: charge.frontURL ?? '',
    onReturn() {
      returned = true;
      page.close();
    },
  });
  await page;
  const result = await resultOf(order_no);
  if (result === undefined || result === 'success') return result;
  if (!returned) return 'cancel';
  ui.toast(translate('payFail'));
  return result === 'cancel' ? result : undefined;
}

/**
 * Pays for what the sheet offers. The sheet closes before the member pays elsewhere; whoever opened it hears what
 * became of it all the same.
 */
export async function pay(sheet: PaySheet, channel: PayChannel, close: () => void): Promise<void> {
  const answer = await order(sheet, channel);
  if (!answer) return;
  close();

  const byWechat = answer.charge.channel === 'wx';
  if (byWechat && !(await wechat.isInstalled())) return sheet.onResult(PayCallbackKey.uninstallWX);

  const byModule = payment.available && (byWechat || channel !== 'allpay');
  const result = await (byModule ? payment.pay(answer.charge) : payOnPage(answer));
  createStores()
    .selfStore.updateUserInfoWithApi()
    .catch(() => {});
  if (result === 'success') sheet.onResult(successKeys[sheet.payType]);
  if (result === 'cancel') sheet.onResult(PayCallbackKey.PayCancel);
}
