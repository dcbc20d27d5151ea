import { ApiFailure } from '../../api/ApiFailure';
import { buildSettings } from '../../core/buildSettings';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { device } from '../../platform/device';
import { support } from '../../platform/support';
import { handleVideoCallError } from '../call/handleVideoCallError';
import { errorLogSerivce } from '../errorLog/errorLogSerivce';
import { underLoading } from '../overlay/underLoading';

/** The chat with the customer service. It knows people by their member id, or by their device. */
class HyphenateService {
  private lastUserName: string | undefined;

  constructor() {
    support.watch({
      unread: this.count,
      wantsLog: this.sendLog,
      window: (chat) => ui.show('supportChat', { chat }),
    });
  }

  setup(name: string): void {
    const userName = name.replaceAll('-', '');
    if (userName === this.lastUserName) return;
    this.lastUserName = userName;
    if (userName && device.facts().platform === 'ios') support.logout().catch(() => {});
    support
      .setup({
        userName,
        token: createStores().selfStore.token,
        password: buildSettings.supportPassword,
        appKey: buildSettings.supportAppKey,
        tenantId: buildSettings.supportTenantId,
        agent: buildSettings.supportAgent,
      })
      .catch(() => {});
  }

  present(): void {
    if (!handleVideoCallError()) support.present(createStores().appStore.lang ?? 'zh');
  }

  /** Updates the badge of the customer service's messages, for the member or for a signed-out device. */
  private count = (unread: number): void => {
    const { selfStore, bubbleStore } = createStores();
    const signedIn = selfStore.userInfo && bubbleStore.mainBubble;
    if (unread > 0) {
      if (signedIn) bubbleStore.addHyphenateNum(unread);
      else bubbleStore.addDeviceHyphenateBubble(unread);
    } else if (signedIn) bubbleStore.clearHyphenateNum();
    else bubbleStore.clearDeviceHyphenateBubble();
  };

  /** Called when the customer service asks for the app's log. */
  private sendLog = async (): Promise<void> => {
    try {
      await underLoading(() => errorLogSerivce.uploadErrorLog(), translate('uploadingLog'));
      ui.toast(translate('logUploaded'), 'success');
    } catch (failure) {
      const tooLong = failure instanceof ApiFailure && failure.message === 'Body Length Too Long';
      ui.toast(translate(tooLong ? 'fileOversize' : 'logUploadFail'));
    }
  };
}

export const hyphenateService = new HyphenateService();
