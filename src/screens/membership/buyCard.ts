import { Flag, PayCallbackKey } from '../../core/enums';
import { kept } from '../../core/kept';
import { createStores } from '../../core/registry';
import { type Shown, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { underLoading } from '../../services/overlay/underLoading';
import type { VipCardOffer } from './offers';

/** The payment service may still be at it when the member comes back. */
const confirmation = 3000;

const failures: Partial<Record<PayCallbackKey, TextKey>> = {
  [PayCallbackKey.PayCancel]: 'payCancel',
  [PayCallbackKey.uninstallWX]: 'PaymentFailedWX',
};

type CardFlag = 'flag_quick' | 'flag_mask';

/** The page choice reads it at once; the service knows it already. */
export function holdCard(flag: CardFlag): void {
  const { selfStore } = createStores();
  selfStore.updateUserInfo({ [flag]: Flag.yes });
  if (selfStore.registerInfo) selfStore.updateRegisterInfo({ [flag]: Flag.yes });
}

const processing = () =>
  underLoading(
    () => new Promise((resolve) => setTimeout(resolve, confirmation)),
    translate('payConfirmation'),
  );

/** Settles when the sheet with the ways to pay has gone. */
function pay({ payType, diamonds, money }: VipCardOffer, paid: (result: PayCallbackKey) => void): Shown {
  return ui.show('payChannels', {
    payType: payType!,
    goods: diamonds,
    actualMoney: money,
    details: null,
    onResult(result) {
      const text = failures[result];
      if (text) ui.toast(translate(text));
      else paid(result);
    },
  });
}

/** For somebody who is in the app already, as a guest or while the application waits. */
export function buyCardInApp(offer: VipCardOffer, done: () => void): Shown {
  return pay(offer, async (result) => {
    const anonymous = result === PayCallbackKey.vipRechargeSuccess;
    if (!anonymous && result !== PayCallbackKey.silverCardRechargeSuccess) return;
    if (anonymous) await processing();
    done();
    if (!createStores().selfStore.userInfo) return; // signed out meanwhile
    holdCard(anonymous ? 'flag_mask' : 'flag_quick');
    if (anonymous) ui.toast(translate('completedTheMysterious'), 'success');
    await PageChooseUtils.choosePageByCheckStatus().catch(() => {}); // told app-wide; the next start leads on
  });
}

/** For a man who registers. `isHere` tells whether he still is where he bought it. */
export function buyCardToRegister(offer: VipCardOffer, isHere: () => boolean): Shown {
  return pay(offer, async (result) => {
    if (result !== PayCallbackKey.vipRechargeSuccess) return;
    await kept.isWelcomeDue.note(true);
    await processing();
    if (!isHere()) return; // a payment on the web was confirmed first and has led him on
    createStores().selfStore.updateRegisterInfo({ flag_mask: Flag.yes });
    ui.open('BasicInformationScreen');
  });
}
