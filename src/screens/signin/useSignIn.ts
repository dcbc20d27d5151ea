import { ApiFailure } from '../../api/ApiFailure';
import { useOneAtATime } from '../../components/useOneAtATime';
import { logError } from '../../core/errorLog';
import { forMembers } from '../../core/members';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLoading } from '../../services/overlay/underLoading';
import type { SignInFields } from '../../stores/shell/SelfStore';
import { members } from './members';
import { tellSignInFailure } from './refusals';

/** Signed in, but the way into the app failed: the member may go on from there. */
async function offerRetry(): Promise<void> {
  const { type } = await ui.ask({
    ...dialogOf('enterAppErrorTitle', 'enterAppErrorContent', 'tryAgain', 'cancel'),
    modal: true,
  });
  if (type !== 'confirm' || !createStores().selfStore.token) return;
  await underLoading(forMembers().enterAfterSignIn).catch(offerRetry);
}

/** Signs in once at a time, and tells what went wrong. Answers whether the door opened. */
export function useSignIn() {
  const once = useOneAtATime();
  return async (way: 'login' | 'smsLogin', fields: SignInFields): Promise<boolean> => {
    let hasOpened = true;
    await once(async () => {
      try {
        await underLoading(async () => (await members()).signIn(way, fields));
      } catch (failure) {
        hasOpened = false;
        logError('login error:', failure);
        const { selfStore, appStore } = createStores();
        if (selfStore.token && way === 'smsLogin') offerRetry();
        else if (selfStore.token) {
          appStore.disconnectSocket();
          selfStore.tokenExpired();
          // The service has let the member in: this device can't open the database.
          if (!(failure instanceof ApiFailure)) ui.toast(translate('chatsUnreadable'));
        }
        tellSignInFailure(failure, way);
      }
    });
    return hasOpened;
  };
}
