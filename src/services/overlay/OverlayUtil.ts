import type { AssetKey } from '../../core/asset';
import { PayCallbackKey, TouristAuthType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { type Shown, ui, type Views } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PayTypeEnum } from '../../models/purchase';
import { measure, windowSize } from '../../platform/window';
import type { Anchor } from '../../platform/window/types';
import { purchase } from '../spending/purchase';
import { ConfirmUtil } from './ConfirmUtil';
import { showPay } from './showPay';
import type { Pointing, Purchase } from './views';

/** How long the card or line about a success stays open, in milliseconds. */
const SUCCESS_TIME = 2000;

let gifts: Shown | undefined;
let loading: Shown | undefined;

/** Closes a view after a while; resolves when it is closed. */
async function briefly(shown: Shown): Promise<void> {
  const timer = setTimeout(() => shown.close(), SUCCESS_TIME);
  await shown;
  clearTimeout(timer);
}

/**
 * Measures a rendered view and shows a card that points at it. Without `align`, the side of the window where
 * the view lies decides which end of the card is next to it.
 */
function pointAt(
  anchor: Anchor | null | undefined,
  show: (at: Pointing) => void,
  { align, start = 100, end = 255 }: { align?: Pointing['align']; start?: number; end?: number },
): void {
  const unit = windowSize().width / 375;
  measure(anchor, (x, y, width, height) => {
    if (![x, y, width, height].every(Number.isFinite)) return;
    const side = x < start * unit ? 'start' : x >= end * unit ? 'end' : 'center';
    show({ from: { x, y, width, height }, anchor: () => anchor, align: align ?? side });
  });
}

/** The app's standard views above the screens. */
export const OverlayUtil = {
  showToast(text?: string, kind: 'danger' | 'success' = 'danger'): void {
    ui.toast(text || translate('networkUnconnected'), kind);
  },

  showTipSuccess(text: string): void {
    briefly(ui.show('successLine', { text }));
  },

  /** Shows a success on a card, or in a toast if the member has left the page (`isHere` is false). */
  async showPaySuccess(text: string, isHere: boolean, picture?: AssetKey): Promise<void> {
    if (isHere) await briefly(ui.show('successCard', { text, picture }));
    else ui.toast(text, 'success');
  },

  /** Shows a loading box outside any screen; screens use the box of `RenderStore`. */
  showLoading(text?: string): void {
    loading = ui.show('loadingBox', { text });
  },

  hideLoading(): void {
    loading?.close();
  },

  // ── Money ─────────────────────────────────────────────────────────────────────────────────────────────────

  showPay,

  /** Lets the member pay the rest for a reservation. */
  async payFinalMoney(
    goods: Purchase['goods'],
    actualMoney: number,
    full_money: number,
    details: object,
  ): Promise<void> {
    const rest = { payType: PayTypeEnum.payTailMoney, goods, actualMoney, full_money, details };
    if ((await purchase(rest)) === PayCallbackKey.fillSuccess)
      ui.toast(translate('payFinalSuccess'), 'success');
  },

  /** Shows that diamonds have arrived. Unless `quiet`, removes the first entry of `diamondChangeEvent`. */
  async showDiamondsAnimation(diamonds: number, text: string, quiet = false): Promise<void> {
    await ui.show('diamondsArrival', { diamonds, text });
    if (!quiet) eventConfig.emitDiamondChangeEvent('remove');
  },

  async showAirportCoupon(merchantId: number | string, type: number | string): Promise<void> {
    const coupon = ui.show('airportCoupon', {
      type,
      onOpen() {
        coupon.close();
        ui.open('LifestyleBrandDetailsScreen', { id: merchantId });
      },
    });
    await coupon;
  },

  // ── Gifts, hints beside a view, refused nicknames ─────────────────────────────────────────────────────────

  toggleGift(show: boolean, props?: Views['giftPicker']): void {
    if (!show) {
      gifts?.close();
      gifts = undefined;
    } else if (!gifts && props) {
      // Asking for friendship is for members: a guest hears so before choosing a gift for it.
      if (!props.isFriend && ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Friend, true)) return;
      const picker = ui.show('giftPicker', props);
      gifts = picker;
      picker.finally(() => {
        if (gifts === picker) gifts = undefined;
      });
    }
  },

  showVipModal(anchor: Anchor | null | undefined, align?: Pointing['align']): void {
    pointAt(anchor, (at) => ui.show('vipUpgradeTip', at), { align });
  },

  showTextPopover(
    anchor: Anchor | null | undefined,
    text: string,
    direction: 'up' | 'down' = 'up',
    align?: Pointing['align'],
    corner = 16,
    start?: number,
    end?: number,
  ): void {
    pointAt(anchor, (at) => ui.show('textPopover', { ...at, text, direction, corner }), {
      align,
      start,
      end,
    });
  },

  async changeNicknameAgain(): Promise<void> {
    const { type } = await ui.ask({
      type: 4,
      content: translate('nicknameRejected'),
      cancelString: translate('nicknameKeep'),
      btnString: translate('nicknameChangeAgain'),
    });
    if (type === 'confirm') ui.open('EditNicknameScreen');
  },
};
