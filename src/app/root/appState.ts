import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import type { AppStateName } from '../../platform/appState/types';
import { push } from '../../platform/push';

/** Coming back, the app catches up with what it missed; leaving, it falls silent. */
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
  appStore.getRegistrationID().catch(() => {});
  appStore.addNetConnectListener();
  if (selfStore.token && selfStore.userInfo) appStore.reconnectSocket(selfStore.token);
}
