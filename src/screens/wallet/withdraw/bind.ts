import { ApiFailure } from '../../../api/ApiFailure';
import { type AlipayBody, withdrawApi } from '../../../api/withdrawApi';
import { eventConfig } from '../../../core/eventConfig';
import { ui } from '../../../core/ui';

/** Binds the account, and leaves for the form where money is taken out. `steps` pages lie between. */
export async function bind(body: AlipayBody, steps: number): Promise<void> {
  try {
    await withdrawApi.bindAlipayAccount(body);
  } catch (failure) {
    if (!(failure instanceof ApiFailure)) throw failure;
    return; // the app has said what was wrong; the form stays
  }
  eventConfig.emitBindAlipayEvent(body.true_name, body.alipay_account);
  for (let step = 0; step < steps; step++) ui.back();
  ui.open('GetAlipayScreen');
}
