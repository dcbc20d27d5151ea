import { autorun } from 'mobx';
import { isGone } from '../../api/ApiFailure';
import { debugRecorder } from '../../core/debugRecorder';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { support } from '../../platform/support';
import { dateTimeText } from '../../utils/time/dateTimeText';
import { mayLeave } from '../overlay/leaving';
import { PacketDetail } from '../wallet/PacketDetail';
import { destination } from './pushTypes';

/** The audit of an application has ended. */
const approved = 1;
const rejected = 2;
const packetPush = 114;

function routeRegistration(type: number): void {
  const { authStore } = createStores();
  authStore.auditResultDisposer?.();
  authStore.setAuditResultDisposer(null);
  ui.open(type === rejected ? 'AuditRejectedScreen' : 'PerfectInformationScreen');
}

/** Whatever lies above the pages gives way to the one that the member asked for. */
function answer(): void {
  createStores().appStore.setLastJpushMsg(null);
  ui.closeAll();
  support.dismiss();
}

type Destination = NonNullable<ReturnType<typeof destination>>;

/** The page may have opened in vain: a push lies in the phone's list for days. */
async function leaveIfGone({ ask, list, detail }: Destination): Promise<void> {
  const isHere = pageInFront();
  const failure = await ask?.(String(detail)).then(
    () => undefined,
    (reason) => reason,
  );
  if (!list || !isGone(failure) || !isHere()) return;
  ui.reset(list);
  ui.toast(translate('noLongerThere'));
}

async function open(page: Destination, isPacket: boolean): Promise<void> {
  const isHere = pageInFront();
  if (!(await mayLeave()) || !isHere()) return;
  ui.reset(page.to, page.params);
  leaveIfGone(page);
  // The packet's page is laid over the tab once that has come.
  if (isPacket) setTimeout(() => PacketDetail.navigate(page.detail!), 100);
}

/** A tapped push waits until the app can show its page, and is then answered once. */
export function autoJumpPage(): void {
  autorun(() => {
    const { appStore, selfStore } = createStores();
    const { lastJpushMsg: message, rootRoute } = appStore;
    if (!message || !selfStore.userInfo) return;

    if (rootRoute === 'Register' && [approved, rejected].includes(message.type)) {
      routeRegistration(message.type);
      answer();
    } else if (rootRoute === 'App' && selfStore.isApproved()) {
      debugRecorder.insertPushData({ time: dateTimeText(Date.now()), data: message, desc: '打开推送通知' });
      answer();
      const page = destination(message.type, message.extraContent);
      if (page) open(page, message.type === packetPush);
    }
  });
}
