import { reaction, when } from 'mobx';
import { userApi } from '../../api/userApi';
import { Audit } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import type { AuthResult } from '../../stores/signin/AuthStore';
import { retryWithBackoff } from '../../utils/retryWithBackoff';

/** Used when the position in the queue can't be loaded. `changeSequence` adds 375: the page shows 211. */
const unknownPlace = -164;

/**
 * Waits for the decision about the application and then opens the next page, once. Meanwhile it updates the
 * position in the queue. Returns a function that stops waiting; a tapped notification about the decision
 * calls it too, and opens the page itself.
 */
export function awaitAudit(): () => void {
  const { authStore, appStore, selfStore } = createStores();
  if (!appStore.isSocketConnect) ui.toast(translate('networkUnconnected'));

  let isWaiting = true;
  const openNext = (page: 'AuditRejectedScreen' | 'BasicInformationScreen' | 'PerfectInformationScreen') => {
    stop();
    if (page !== 'AuditRejectedScreen') ui.toast(translate('ReviewAndPassThrough'), 'success');
    ui.open(page);
  };
  /**
   * Loads the member's record. It also contains decisions that were made while the app was closed, and the
   * steps that an approved man still has to do. `isAccepted` is true after the event of an acceptance.
   */
  const readRecord = async (isAccepted: boolean) => {
    await selfStore.updateUserInfoWithApi();
    if (!isWaiting) return;
    const { flag_check, register_steps } = selfStore.userInfo!;
    if (selfStore.isApproved()) openNext('PerfectInformationScreen');
    else if (isAccepted) openNext(selfStore.isMan() ? 'BasicInformationScreen' : 'PerfectInformationScreen');
    else if (flag_check === Audit.Rejected && register_steps?.length) openNext('AuditRejectedScreen');
  };
  const read = (isAccepted: boolean) =>
    retryWithBackoff(
      () => readRecord(isAccepted),
      () => isWaiting,
    );
  const decide = ({ result }: AuthResult) => {
    if (result === 1) read(true);
    if (result === -1) openNext('AuditRejectedScreen');
  };

  const watches = [
    reaction(() => authStore.authResult, decide),
    when(
      () => appStore.isSocketConnect,
      () => {
        userApi.getQueueNum().then(
          ({ num }) => authStore.changeSequence(num),
          () => authStore.changeSequence(unknownPlace),
        );
        read(false);
      },
    ),
  ];
  function stop(): void {
    isWaiting = false;
    for (const end of watches) end();
    authStore.setAuditResultDisposer(null);
  }
  authStore.setAuditResultDisposer(stop);
  return stop;
}

/** Goes back to the first registration step that the service wants to have repeated. */
export async function applyAgain(): Promise<void> {
  const { appStore, selfStore } = createStores();
  if (!appStore.isSocketConnect) return ui.toast(translate('networkUnconnected'));
  try {
    await selfStore.updateUserInfoWithApi();
  } catch {
    ui.toast(translate('yourNetworkIsNotStable'));
    return ui.open('Auth');
  }
  await PageChooseUtils.rejectedChoosePage();
}
