import { ApiFailure } from '../../api/ApiFailure';
import { useOneAtATime } from '../../components/useOneAtATime';
import { logError } from '../../core/errorLog';
import { membersCode } from '../../core/membersCode';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLoading } from '../../services/overlay/underLoading';
import type { SignInFields } from '../../stores/shell/SelfStore';
import { loadMembersOrTell } from './loadMembersOrTell';
import { tellSignInFailure } from './refusals';

/** Signing in worked, but opening the app failed: offers to try that again. */
async function offerRetry(): Promise<void> {
  const { type } = await ui.ask({
    ...dialogOf('enterAppErrorTitle', 'enterAppErrorContent', 'tryAgain', 'cancel'),
    modal: true,
  });
  if (type !== 'confirm' || !createStores().selfStore.token) return;
  await underLoading(membersCode().enterAfterSignIn).catch(offerRetry);
}

/**
 * Returns a function that signs the member in, one attempt at a time, and reports failures. It resolves to
 * whether that worked.
 */
export function useSignIn() {
  const once = useOneAtATime();
  return async (way: 'login' | 'smsLogin', fields: SignInFields): Promise<boolean> => {
    let isSignedIn = true;
    await once(async () => {
      try {
        await underLoading(async () => (await loadMembersOrTell()).signIn(way, fields));
      } catch (failure) {
        isSignedIn = false;
        logError('login error:', failure);
        const { selfStore, appStore } = createStores();
        if (selfStore.token && way === 'smsLogin') offerRetry();
        else if (selfStore.token) {
          appStore.disconnectSocket();
          selfStore.tokenExpired();
          // The service has accepted the login, so the fault is on this device: it can't open the database.
          if (!(failure instanceof ApiFailure)) ui.toast(translate('chatsUnreadable'));
        }
        tellSignInFailure(failure, way);
      }
    });
    return isSignedIn;
  };
}
