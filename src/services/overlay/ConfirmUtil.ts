import { TouristAuthType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { type Dialog, type DialogResult, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { isSure } from '../overlay/dialogOf';
import './views';

type Answered = (result: DialogResult) => void;

const guestTexts: Record<TouristAuthType, [title: TextKey, content: TextKey]> = {
  [TouristAuthType.Common]: ['touristConfirmTitle1', 'touristConfirmContent1'],
  [TouristAuthType.Friend]: ['touristConfirmTitle2', 'touristConfirmContent2'],
  [TouristAuthType.Comment]: ['touristConfirmTitle3', 'touristConfirmContent3'],
  [TouristAuthType.Lifestyle]: ['touristConfirmTitle1', 'touristConfirmContent4'],
};

/** Questions with callbacks. New code may as well await `ui.ask`. */
export const ConfirmUtil = {
  /** The dark card. Its close cross answers nobody. */
  async showConfirm({
    confirmCallback,
    cancelCallback,
    ...dialog
  }: Dialog & { confirmCallback?: Answered; cancelCallback?: Answered }): Promise<void> {
    const result = await ui.ask({ ...dialog, look: 'dark' });
    if (result.type === 'confirm') confirmCallback?.(result);
    if (result.type === 'cancel') cancelCallback?.(result);
  },

  /** The white card. */
  async showDialogConfirm({
    buttonCallback,
    ...dialog
  }: Dialog & { buttonCallback?: Answered }): Promise<void> {
    const result = await ui.ask({ ...dialog, look: 'light' });
    buttonCallback?.(result);
  },

  /**
   * Stops a guest at what is for members, and offers the membership cards. True when the prompt was shown: the
   * caller then leaves its action undone.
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

/** Videos rest until the last of the two has gone, however it went. */
async function askGuest(kind: TouristAuthType): Promise<void> {
  const { renderStore } = createStores();
  const [title, content] = guestTexts[kind] ?? guestTexts[TouristAuthType.Common];
  renderStore.setPauseVideo(true);
  try {
    if (await isSure(title, content, 'touristConfirmBtnString', 'touristConfirmCancelString'))
      await ConfirmUtil.showTouristCardConfirm();
  } finally {
    renderStore.setPauseVideo(false);
  }
}
