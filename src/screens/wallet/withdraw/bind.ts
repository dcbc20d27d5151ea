import { type AlipayBody, withdrawApi } from '../../../api/withdrawApi';
import type { ScreenHandle } from '../../../components/screen/useScreen';
import { eventConfig } from '../../../core/eventConfig';
import { pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';

const refusals: Refusals = {
  'Verify Overtime': 'codeOverTime',
  'Wrong Account': () => ui.toast(translate('payInfo1') + translate('payInfo2') + translate('payInfo3')),
};

/**
 * Checks whether the payout account was saved. After a lost response the request can't be repeated, because
 * the SMS code can be used only once.
 */
async function isBound({ alipay_account, true_name }: AlipayBody): Promise<boolean> {
  const known = await withdrawApi.getWithdrawUserBaseInfo();
  return known.alipay_account === alipay_account.trim() && known.true_name === true_name.trim();
}

/** Saves the account for payouts and opens the withdrawal form. `pages` is the number of pages to close. */
export async function bind(body: AlipayBody, screen: ScreenHandle, pages: number): Promise<void> {
  const isHere = pageInFront();
  try {
    await withdrawApi.bindAlipayAccount(body);
  } catch (failure) {
    if (!(await isBound(body).catch(() => false))) return tellRefusal(failure, refusals); // the form stays
  }
  eventConfig.emitBindAlipayEvent(body.true_name, body.alipay_account);
  if (isHere()) ui.open('GetAlipayScreen');
  screen.close(pages);
}
