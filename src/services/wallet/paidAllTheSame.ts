import { ApiFailure } from '../../api/ApiFailure';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/**
 * The answer to a payment may get lost although the service has taken the diamonds: whoever then tries again pays
 * twice. So the balance decides, of which `before` is what it was.
 */
export async function paidAllTheSame(
  failure: unknown,
  before: number | undefined,
  price: number,
): Promise<boolean> {
  if (!(failure instanceof ApiFailure && failure.unanswered)) return false;
  const { selfStore } = createStores();
  try {
    await selfStore.updateUserInfoWithApi();
  } catch {
    ui.toast(translate('checkBalanceFirst'));
    return false;
  }
  return price > 0 && Number(selfStore.userDiamond) === Number(before) - price;
}
