import { userApi } from '../../api/userApi';
import { buildSettings } from '../../core/buildSettings';
import { getEnvEndPoints } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { wechat } from '../../platform/wechat';
import type { Card } from '../../platform/wechat/types';

/** What one membership card is worth, in yuan. */
const money = 10000;

/** Gives a membership card away: a friend gets a link in WeChat that lets one person in. */
export const BlackCardShareUtils = {
  /** `callback` gets 1 when the card was sent and 0 when that failed. It isn't called without a card. */
  async prepareShare(callback?: (result: 0 | 1) => void): Promise<void> {
    const card = await userApi.getInvitationCardForStatus(2).catch(() => undefined);
    if (!card) return; // the member has been told why there is none
    if (!card.invitation_code) return ui.toast(translate('noMoreBlackCard'));
    await this.doShare(card.invitation_code, Number(card.apiServerTime) / 1000, callback);
  },

  async doShare(code: string, time: number, callback?: (result: 0 | 1) => void): Promise<void> {
    if (!(await wechat.isInstalled())) return ui.toast(translate('didNotDownloadWeChat'));
    try {
      if (!(await wechat.share(this.prePareShareData(code, time), 'chat'))) return;
      ui.toast(translate('weChatShareSuccess'), 'success');
      callback?.(1);
    } catch {
      ui.toast(translate('weChatShareUnSuccess'));
      callback?.(0);
    }
  },

  prePareShareData(code: string, time: number): Card {
    const { appStore, selfStore } = createStores();
    const [, , web] = getEnvEndPoints(appStore.runtimeEnv);
    const query = `id=${selfStore.userInfo?.id}&updated_time=${time}&invitationCode=${encodeURIComponent(code)}`;
    return {
      type: 'news',
      title: format(translate('blackCardShareTitle'), { money }),
      description: translate('blackCardShareDesc'),
      thumbImage: buildSettings.shareThumbnail,
      webpageUrl: `${web}/blackcard-register/register.php?${query}`,
    };
  },
};
