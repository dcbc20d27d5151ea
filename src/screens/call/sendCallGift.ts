import { flagOf } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { GiftItem } from '../../models/gift';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { callGift } from '../../services/spending/gifts';
import { spend } from '../../services/spending/spend';
import { TimeUtils } from '../../utils/time/TimeUtils';

/** Opens the purchase of diamonds above the call. The call continues. */
export const recharge = () => OverlayUtil.showPay(false, undefined, true);

/** The longest possible call, in seconds. Older gifts can't belong to the current call. */
const longestCall = 86_400;

/**
 * Sends a gift to the other member of the call. Resolves to whether it was paid. Private gifts don't count
 * for the ranking.
 */
export async function sendCallGift(item: GiftItem, isPrivate: boolean): Promise<boolean> {
  const session = createStores().videoCallStore.openSession;
  if (!session) {
    ui.toast(translate('outTimeContent')); // the call is over
    return false;
  }
  const wish = {
    gift: item,
    receiverId: session.userId,
    flag: flagOf(!isPrivate),
    since: TimeUtils.now() / 1000 - longestCall,
  };
  const { paid } = await spend(callGift, wish, item.value, {
    loading: false, // no spinner, which would cover the button that ends the call
    refusals: {
      'Diamond Not Enough'() {
        ui.toast(translate('insufficientDiamondsText'));
        recharge();
      },
      'Not Friend': 'sendGiftNotFriendAlert',
    },
    otherwise: 'outTimeContent',
  });
  return paid;
}
