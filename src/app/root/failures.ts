import { reaction } from 'mobx';
import { ApiEvent, TouristAuthType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { membersCode } from '../../core/membersCode';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { CatchErrorUtil } from '../../services/errorLog/CatchErrorUtil';

/** Handles failures that concern the whole app, whichever page is open. */
function onApiEvent(event: typeof eventConfig.apiEvent): void {
  if (!event) return;
  const { appStore, selfStore } = createStores();
  switch (event.type) {
    case ApiEvent.TokenExpired:
      ui.toast(translate('loginOnOtherDevices'));
      appStore.disconnectSocket();
      selfStore.tokenExpired();
      ui.open('Auth');
      break;
    case ApiEvent.Ban:
      appStore.disconnectSocket();
      selfStore.ban(String(event.params ?? ''));
      ui.open('Auth'); // the sign-in page says why the member was banned
      break;
    case ApiEvent.Disconnect:
      ui.toast(translate('networkUnconnected'), 'meanwhile');
      break;
    case ApiEvent.Unstable:
      ui.toast(translate('yourNetworkIsNotStable'), 'meanwhile');
      break;
    case ApiEvent.Unclear:
      ui.toast(translate('mayHaveWorked'));
      break;
    case ApiEvent.ServerError:
      ui.toast(typeof event.params === 'string' ? event.params : JSON.stringify(event.params));
      break;
    case ApiEvent.TouristAuth: {
      const { touristAuthType } = (event.apiParams ?? {}) as { touristAuthType?: TouristAuthType };
      membersCode().ConfirmUtil.showTouristAuthConfirm(touristAuthType ?? TouristAuthType.Common);
    }
  }
}

export const installApiEvents = () => reaction(() => eventConfig.apiEvent, onApiEvent);

/**
 * Stores uncaught errors from now on, and sends those of the last run. Not called in development, where React
 * Native shows errors itself.
 */
export async function installCrashReports(): Promise<void> {
  CatchErrorUtil.catchErrorLog();
  await CatchErrorUtil.sendStoredCrash().catch(() => {}); // tried again at the next start
}
