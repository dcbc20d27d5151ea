import { userApi } from '../../api/userApi';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { nicknameFault } from '../../utils/text/nicknameFault';

/** Returns the message for the first invalid field, or `undefined`. */
export function basicInformationFault(nickname: string, wechat: string): TextKey | undefined {
  if (!nickname) return 'unenteredNickname';
  if (!wechat) return 'unenteredWeChatAccount';
  const fault = nicknameFault(nickname);
  if (fault) return fault;
  if (wechat.length < 6 || wechat.length > 20) return 'enterWeChatAccount';
  return /^[\w-]+$/.test(wechat) ? undefined : 'WeChatSupport';
}

/** A man with a membership card skips the photos, the video and the review. */
const skipsReview = (): boolean => createStores().selfStore.registerInfo?.flag_mask === Flag.yes;

export const needsVideo = (): boolean => !skipsReview() && PageChooseUtils.checkRegisterStep(3);

/** Saves the form. Resolves when the next page is open. */
export async function saveBasicInformation(nickname: string, wechat: string): Promise<void> {
  const saved = await userApi.updateUserInfo({ nickname, wechat });
  const { selfStore } = createStores();
  selfStore.updateRegisterInfo({ wechat });
  selfStore.updateUserInfo(saved);
  if (!skipsReview()) return PageChooseUtils.chooseStepAfter(1);
  selfStore.refresh();
  ui.open('PerfectInformationScreen');
}
