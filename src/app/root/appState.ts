import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import type { AppStateName } from '../../platform/appState/types';
import { device } from '../../platform/device';
import { permissions } from '../../platform/permissions';
import { push } from '../../platform/push';
import { checkUpdate, resumeIntoUpdate } from './codeUpdates';

const onIos = () => device.facts().platform === 'ios';

/**
 * Catches up with what was missed when the app becomes active, and stops all sound when the member leaves the
 * app.
 */
export function onAppState(state: AppStateName): void {
  const { appStore, selfStore } = createStores();
  push.clearAll();
  appStore.setNoticationNum(0);
  appStore.setAppState(state);
  if (state !== 'active') {
    eventConfig.emitStopAudioByForeceEvent();
    eventConfig.emitAppStateEvent(state);
    return;
  }
  if (onIos()) readPermissions().catch(() => {});
  if (resumeIntoUpdate()) return;
  appStore.getRegistrationID().catch(() => {});
  appStore.addNetConnectListener();
  if (selfStore.token && selfStore.userInfo) appStore.reconnectSocket(selfStore.token);
  checkUpdate();
}

async function readPermissions(): Promise<void> {
  const { appStore } = createStores();
  appStore.setAuthNotification((await permissions.check('notification')) === 'granted');
  appStore.setAuthLocation((await permissions.check('location')) === 'granted');
}

/**
 * Raises the number on the app's icon when a notification arrives in the background. On an iPhone, the
 * system does that: it shows the number that comes with the notification.
 */
export function onPush(): void {
  const { appStore } = createStores();
  if (appStore.appState === 'active' || onIos()) return;
  appStore.setNoticationNum(appStore.pushNum + 1);
  push.setBadge(appStore.pushNum);
}
