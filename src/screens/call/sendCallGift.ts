import { flagOf } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { GiftItem } from '../../models/gift';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { callGift } from '../../services/spending/gifts';
import { spend } from '../../services/spending/spend';
import { TimeUtils } from '../../utils/time/TimeUtils';

/** The call goes on behind the sheets. */
export const recharge = () => OverlayUtil.showPay(false, undefined, true);

/** Seconds. */
const longestCall = 86_400;

/** One gift to the other member of the call, true when it is paid. A private one adds nothing to the ranking. */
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
    loading: false, // whoever waits must be able to end the call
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
