import { ApiFailure } from '../../api/ApiFailure';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { GiftItem } from '../../models/gift';
import { videoCallService } from '../../services/call/videoCallService';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { paying } from '../../services/wallet/paying';

/** The call goes on behind the sheets. */
export const recharge = () => OverlayUtil.showPay(false, undefined, true);

/** One gift to the other member of the call. A private one adds nothing to the ranking. */
export async function sendCallGift({ id, name, image, value }: GiftItem, isPrivate: boolean): Promise<void> {
  try {
    const flag = isPrivate ? Flag.no : Flag.yes;
    const answer = await paying(value, () => videoCallService.sendGift(id, name, image, 1, flag));
    if (answer) createStores().selfStore.updateDiamonds(answer.account);
  } catch (failure) {
    if (!(failure instanceof ApiFailure)) return ui.toast(translate('outTimeContent')); // the call is over
    tellRefusal(
      failure,
      {
        'Diamond Not Enough'() {
          ui.toast(translate('insufficientDiamondsText'));
          recharge();
        },
        'Not Friend': 'sendGiftNotFriendAlert',
      },
      'outTimeContent',
    );
  }
}
