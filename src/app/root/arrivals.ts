import { reaction, when } from 'mobx';
import { accountEventType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { quietQueue } from '../../core/serialQueue';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { handOverToPage } from '../../services/spending/purchase';
import { retryWithBackoff } from '../../utils/retryWithBackoff';

/** Whether the app is active and no loading box would cover a popup. */
function isSeen(): boolean {
  const { appStore, renderStore } = createStores();
  return appStore.appState === 'active' && !renderStore.loading.isShow;
}

/**
 * Shows popups about new diamonds and coupons, one after the other. When a membership card arrives, loads
 * what it has changed.
 */
export function installArrivals(): void {
  let showing = false;
  const inTurn = quietQueue();
  reaction(
    () => eventConfig.accountChangeData,
    async ([next]) => {
      if (!next || showing) return;
      showing = true;
      const isDiamonds = next.showType === accountEventType.diamondArrive;
      await (isDiamonds
        ? OverlayUtil.showDiamondsAnimation(next.num, next.tips, true)
        : OverlayUtil.showAirportCoupon(next.merchant_id, next.type)
      ).catch(() => {}); // a popup that fails must not block the next one
      showing = false;
      if (isDiamonds) eventConfig.emitDiamondChangeEvent('remove');
      else eventConfig.emitCouponChangeEvent('remove');
    },
  );

  reaction(
    () => eventConfig.inAppRechargeEvent,
    async (event) => {
      await when(isSeen);
      const { diamonds = 0, tips } = event?.data ?? {};
      if (diamonds <= 0 || handOverToPage()) return;
      const text = tips || translate('balanceToppedUp');
      for (const show of [
        () => OverlayUtil.showPaySuccess(translate('PaymentSuccess'), true),
        () => OverlayUtil.showDiamondsAnimation(diamonds, text, true),
      ])
        inTurn(show);
    },
  );

  reaction(
    () => eventConfig.webpayBuyCardEvent,
    (event) => {
      if (event) onCardBoughtOnTheWeb().catch(() => {}); // fails if the member has signed out meanwhile
    },
  );
}

const cardPages = ['BlackCardScreen', 'VipCodeScreen', 'ActivateCodeScreen'];

async function onCardBoughtOnTheWeb(): Promise<void> {
  const { appStore, selfStore } = createStores();
  const waitsForCard = cardPages.includes(appStore.route?.current ?? '');
  const guestInApp = appStore.rootRoute === 'App' && !selfStore.isApproved();
  if (waitsForCard && !guestInApp) await persisted.isWelcomeDue.trySet(true);
  const { token } = selfStore;
  const isSignedIn = () => selfStore.token === token;
  await retryWithBackoff(() => selfStore.loadRecords(), isSignedIn);
  if (isSignedIn() && (guestInApp || waitsForCard)) await PageChooseUtils.choosePageByCheckStatus();
}
