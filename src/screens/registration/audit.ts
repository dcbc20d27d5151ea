import { reaction, when } from 'mobx';
import { userApi } from '../../api/userApi';
import { Audit } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import type { AuthResult } from '../../stores/signin/AuthStore';
import { retryWithBackoff } from '../../utils/retryWithBackoff';

/** The place in the queue that is shown when the service doesn't tell one, counted from where it begins. */
const unknownPlace = -164;

/**
 * Waits for the decision and leads on, once, as soon as it is there; meanwhile shows how many are ahead. Answers how to
 * stop. A tapped push about the decision stops it as well, and leads on by itself.
 */
export function awaitAudit(): () => void {
  const { authStore, appStore, selfStore } = createStores();
  if (!appStore.isSocketConnect) ui.toast(translate('networkUnconnected'));

  let isWaiting = true;
  const leadOn = (page: 'AuditRejectedScreen' | 'BasicInformationScreen' | 'PerfectInformationScreen') => {
    stop();
    if (page !== 'AuditRejectedScreen') ui.toast(translate('ReviewAndPassThrough'), 'success');
    ui.open(page);
  };
  /** The record also tells of a decision that came while nobody listened, and what an approved man has still to do. */
  const readRecord = async (isTold: boolean) => {
    await selfStore.updateUserInfoWithApi();
    if (!isWaiting) return;
    const { flag_check, register_steps } = selfStore.userInfo!;
    if (selfStore.isApproved()) leadOn('PerfectInformationScreen');
    else if (isTold) leadOn(selfStore.isMan() ? 'BasicInformationScreen' : 'PerfectInformationScreen');
    else if (flag_check === Audit.Rejected && register_steps?.length) leadOn('AuditRejectedScreen');
  };
  const read = (isTold: boolean) =>
    retryWithBackoff(
      () => readRecord(isTold),
      () => isWaiting,
    );
  const decide = ({ result }: AuthResult) => {
    if (result === 1) read(true);
    if (result === -1) leadOn('AuditRejectedScreen');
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

/** Starts over where the service asks for something again. */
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
