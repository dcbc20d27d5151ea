import { getEnvEndPoints } from '../../core/config';
import { FileType } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import { wechat } from '../../platform/wechat';
import { saveToAlbum } from '../../services/media/saveToAlbum';

/**
 * Returns the address of the picture with which the member invites friends to the app. The address contains
 * the date, so that the picture isn't cached for longer than a day.
 */
export function inviteQrAddress(): string {
  const { appStore, selfStore } = createStores();
  const [api] = getEnvEndPoints(appStore.runtimeEnv);
  const date = encodeURIComponent(new Date().toLocaleDateString());
  const language = inChinese() ? '' : 'language=en&';
  return `${api}/wx_invite/qrcode?${language}user_id=${selfStore.userInfo?.id}&d=${date}`;
}

export const saveInvite = (): Promise<void> => saveToAlbum(inviteQrAddress(), FileType.Image);

/** Shares the invitation on WeChat: "friend" sends it to a chat, "circle" to the member's timeline. */
export async function shareInvite(kind: 'friend' | 'circle'): Promise<void> {
  try {
    if (!(await wechat.isInstalled())) return ui.toast(translate('didNotDownloadWeChat'));
    const card = { type: 'imageUrl', imageUrl: inviteQrAddress() } as const;
    const shared = await wechat.share(card, kind === 'friend' ? 'chat' : 'timeline');
    if (shared) ui.toast(translate('weChatShareSuccess'), 'success');
    else if (shared === false) ui.toast(translate('weChatShareUnSuccess'));
  } catch (failure) {
    logError('invitation card: ', failure);
    ui.toast(translate('weChatShareUnSuccess'));
  }
}
