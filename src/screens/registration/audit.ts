import { reaction, when } from 'mobx';
import { userApi } from '../../api/userApi';
import { Audit } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import type { AuthResult } from '../../stores/signin/AuthStore';

/** The place in the queue that is shown when the service doesn't tell one, counted from where it begins. */
const unknownPlace = -164;

/** The decision may have come while nobody listened: between the last upload and this page, or by a lost event. */
async function readDecision(): Promise<void> {
  const { selfStore } = createStores();
  await selfStore.updateUserInfoWithApi();
  const { flag_check, register_steps } = selfStore.userInfo!;
  if (selfStore.isApproved()) await onApproved();
  if (flag_check === Audit.Rejected && register_steps?.length) ui.open('AuditRejectedScreen');
}

async function onApproved(): Promise<void> {
  const { selfStore } = createStores();
  const told = () => ui.toast(translate('ReviewAndPassThrough'), 'success');
  if (!selfStore.isMan()) {
    told();
    return ui.open('PerfectInformationScreen');
  }
  await selfStore.updateUserInfoWithApi();
  told();
  ui.open(selfStore.isApproved() ? 'PerfectInformationScreen' : 'BasicInformationScreen');
}

function onResult({ result }: AuthResult): void {
  if (result === 1) onApproved().catch(() => {}); // told app-wide; the next start leads on
  if (result === -1) ui.open('AuditRejectedScreen');
}

/**
 * Waits for the decision and leads on as soon as it is there; meanwhile shows how many are ahead. Answers how to
 * stop. A tapped push about the decision stops it as well, and leads on by itself.
 */
export function awaitAudit(): () => void {
  const { authStore, appStore } = createStores();
  if (!appStore.isSocketConnect) ui.toast(translate('networkUnconnected'));

  const watch = reaction(() => authStore.authResult, onResult);
  const queue = when(
    () => appStore.isSocketConnect,
    () => {
      userApi.getQueueNum().then(
        ({ num }) => authStore.changeSequence(num),
        () => authStore.changeSequence(unknownPlace),
      );
      readDecision().catch(() => {}); // the event is still to come
    },
  );
  authStore.setAuditResultDisposer(watch);
  return () => {
    queue();
    authStore.auditResultDisposer?.();
    authStore.setAuditResultDisposer(null);
  };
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
