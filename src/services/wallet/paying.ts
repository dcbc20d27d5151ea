import { ApiFailure } from '../../api/ApiFailure';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/**
 * Sends a request that costs diamonds or tickets. Its answer may get lost although the service has taken them, and
 * whoever then tries again pays twice. So the balance decides: nothing comes back when the price is gone from it, and
 * the work counts as done. Otherwise the request fails as it did.
 */
export async function paying<Answer>(
  price: number,
  request: () => Promise<Answer>,
  purse: 'diamond' | 'ticket' = 'diamond',
): Promise<Answer | undefined> {
  const { selfStore } = createStores();
  const balance = () => Number(selfStore.userInfo?.[purse]);
  const before = balance();
  try {
    return await request();
  } catch (failure) {
    if (!(failure instanceof ApiFailure && failure.unanswered)) throw failure;
    try {
      await selfStore.updateUserInfoWithApi();
    } catch {
      ui.toast(translate('checkBalanceFirst'));
      throw failure;
    }
    if (!(price > 0 && balance() === before - price)) throw failure;
    // In place of the app's own word on lost connections, which asks to try again.
    ui.toast(translate('wentThrough'), 'success');
    return undefined;
  }
}
