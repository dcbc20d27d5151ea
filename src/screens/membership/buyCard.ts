import { Flag, PayCallbackKey } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { PayResult } from '../../models/purchase';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { underLoading } from '../../services/overlay/underLoading';
import { purchase } from '../../services/spending/purchase';
import { retryWithBackoff } from '../../utils/retryWithBackoff';
import type { VipCardOffer } from './offers';

/** Milliseconds to wait after a payment, which the payment service may still be processing. */
const confirmation = 3000;

type CardFlag = 'flag_quick' | 'flag_mask';

/**
 * Marks a new card as owned in the local records, which decide which page opens next. Also clears the
 * `flag_mask` that a guest's trial has set without a card.
 */
export function holdCard(flag: CardFlag): void {
  const { selfStore } = createStores();
  selfStore.updateUserInfo({ [flag]: Flag.yes });
  if (selfStore.registerInfo) selfStore.updateRegisterInfo({ flag_mask: Flag.no, [flag]: Flag.yes });
}

const processing = () => underLoading(() => sleep(confirmation), translate('payConfirmation'));

async function buy(
  { payType, diamonds, money }: VipCardOffer,
  isToldOnPage = false,
): Promise<PayResult | undefined> {
  const isHere = pageInFront();
  const card = { payType, goods: diamonds, actualMoney: money, details: null };
  const result = await purchase(card, isToldOnPage);
  // `continueWithCard` rejects if the member has signed out meanwhile.
  if (result === 'owned') await continueWithCard(isHere).catch(() => {});
  return result;
}

/**
 * Handles a purchase that fails because the member has a card already: loads the member's current data, and
 * opens the page that the card gives access to.
 */
async function continueWithCard(isHere: () => boolean): Promise<void> {
  await retryWithBackoff(() => createStores().selfStore.loadRecords(), isHere);
  if (isHere()) await PageChooseUtils.choosePageByCheckStatus();
}

/**
 * Buys a card inside the app, as a guest or while the application is under review. The popup about the diamonds
 * that come with the card confirms the payment.
 */
export async function buyCardInApp(offer: VipCardOffer, done: () => void): Promise<void> {
  const result = await buy(offer);
  const isMask = result === PayCallbackKey.vipRechargeSuccess;
  if (!isMask && result !== PayCallbackKey.silverCardRechargeSuccess) return;
  if (isMask) await processing();
  done();
  if (!createStores().selfStore.userInfo) return; // the member has signed out meanwhile
  holdCard(isMask ? 'flag_mask' : 'flag_quick');
  if (isMask) ui.toast(translate('completedTheMysterious'), 'success');
  // The app itself reports a failure, and the next start opens the right page.
  await PageChooseUtils.choosePageByCheckStatus().catch(() => {});
}

/**
 * Buys a card during a man's registration. `isHere` returns whether the page of the purchase is still in
 * front.
 */
export async function buyCardToRegister(offer: VipCardOffer, isHere: () => boolean): Promise<void> {
  if ((await buy(offer, true)) !== PayCallbackKey.vipRechargeSuccess) return;
  await persisted.isWelcomeDue.trySet(true);
  await processing();
  const { selfStore } = createStores();
  if (!selfStore.registerInfo) return; // the member has signed out meanwhile
  selfStore.updateRegisterInfo({ flag_mask: Flag.yes });
  ui.toast(translate('PaymentSuccess'), 'success');
  // The next page may be open already: the event of a payment on the web opens it, too.
  if (isHere()) ui.open('BasicInformationScreen');
}
