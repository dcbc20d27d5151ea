import { ApiFailure } from '../../../api/ApiFailure';
import { type AlipayBody, withdrawApi } from '../../../api/withdrawApi';
import type { Screen } from '../../../components/screen/useScreen';
import { eventConfig } from '../../../core/eventConfig';
import { pageInFront, ui } from '../../../core/ui';

/** Binds the account, and leaves for the form where money is taken out. `pages` led to it. */
export async function bind(body: AlipayBody, screen: Screen, pages: number): Promise<void> {
  const isHere = pageInFront();
  try {
    await withdrawApi.bindAlipayAccount(body);
  } catch (failure) {
    if (!(failure instanceof ApiFailure)) throw failure;
    return; // the app has said what was wrong; the form stays
  }
  eventConfig.emitBindAlipayEvent(body.true_name, body.alipay_account);
  if (isHere()) ui.open('GetAlipayScreen');
  screen.close(pages);
}
