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

/** Types of pushes. The first two tell the result of a registration. */
const approved = 1;
const rejected = 2;
const packetPush = 114;

function routeRegistration(type: number): void {
  const { authStore } = createStores();
  authStore.auditResultDisposer?.();
  authStore.setAuditResultDisposer(null);
  ui.open(type === rejected ? 'AuditRejectedScreen' : 'PerfectInformationScreen');
}

/** Marks the push as handled, and closes everything that lies above the pages. */
function clearScreen(): void {
  createStores().appStore.setLastJpushMsg(null);
  ui.closeAll();
  support.dismiss();
}

type Destination = NonNullable<Awaited<ReturnType<typeof destination>>>;

/** Replaces the page by a list if the subject of the push no longer exists: a push may be days old. */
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

async function open(type: number, extraContent: string | null): Promise<void> {
  const isHere = pageInFront();
  const page = await destination(type, extraContent);
  if (!page || !(await mayLeave()) || !isHere()) return;
  ui.reset(page.to, page.params);
  leaveIfGone(page);
  // The page of the packet opens above the tab, which must be there first.
  if (type === packetPush) setTimeout(() => PacketDetail.navigate(page.detail!), 100);
}

/** Opens the page of a tapped push as soon as the app can show it. */
export function autoJumpPage(): void {
  autorun(() => {
    const { appStore, selfStore } = createStores();
    const { lastJpushMsg: message, rootRoute } = appStore;
    if (!message || !selfStore.userInfo) return;

    if (rootRoute === 'Register' && [approved, rejected].includes(message.type)) {
      routeRegistration(message.type);
      clearScreen();
    } else if (rootRoute === 'App' && selfStore.isApproved()) {
      debugRecorder.insertPushData({ time: dateTimeText(Date.now()), data: message, desc: '打开推送通知' });
      clearScreen();
      open(message.type, message.extraContent);
    }
  });
}
