import { TouristAuthType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { confirm } from '../overlay/dialogOf';
import './views';

const guestTexts: Record<TouristAuthType, [title: TextKey, content: TextKey]> = {
  [TouristAuthType.Common]: ['touristConfirmTitle1', 'touristConfirmContent1'],
  [TouristAuthType.Friend]: ['touristConfirmTitle2', 'touristConfirmContent2'],
  [TouristAuthType.Comment]: ['touristConfirmTitle3', 'touristConfirmContent3'],
  [TouristAuthType.Lifestyle]: ['touristConfirmTitle1', 'touristConfirmContent4'],
};

export const ConfirmUtil = {
  /**
   * Stops a guest at a feature for members, and offers the membership cards. Returns true when the prompt was
   * shown: the caller then doesn't go on.
   */
  showTouristAuthConfirm(kind: TouristAuthType, onlyForTourist = false): boolean {
    if (onlyForTourist && !createStores().selfStore.isTourist()) return false;
    ui.hideKeyboard();
    askGuest(kind);
    return true;
  },

  async showTouristCardConfirm(): Promise<void> {
    await ui.show('buyCards', {});
  },
};

/** Shows the prompt, and the membership cards on request. Videos pause until both are closed. */
async function askGuest(kind: TouristAuthType): Promise<void> {
  const { renderStore } = createStores();
  const [title, content] = guestTexts[kind] ?? guestTexts[TouristAuthType.Common];
  renderStore.setPauseVideo(true);
  try {
    if (await confirm(title, content, 'touristConfirmBtnString', 'touristConfirmCancelString'))
      await ConfirmUtil.showTouristCardConfirm();
  } finally {
    renderStore.setPauseVideo(false);
  }
}
