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

/** An answer may get lost, and the code that was proved is good once: only the record shows what holds. */
async function isBound({ alipay_account, true_name }: AlipayBody): Promise<boolean> {
  const known = await withdrawApi.getWithdrawUserBaseInfo();
  return known.alipay_account === alipay_account.trim() && known.true_name === true_name.trim();
}

/** Binds the account, and leaves for the form where money is taken out. `pages` led to it. */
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
