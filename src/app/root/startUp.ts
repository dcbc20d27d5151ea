import { createStores } from '../../core/registry';
import { appState } from '../../platform/appState';
import { keyboard } from '../../platform/keyboard';
import { push } from '../../platform/push';
import { startGate } from '../../services/entrance/startGate';
import { autoJumpPage } from '../../services/push/autoJumpPage';
import { onAppState } from './appState';
import { installArrivals } from './arrivals';
import { installBackButton } from './backButton';
import { installLanguageReaction } from './languageReaction';
import { isFirstPage } from './routeWatch';
import { installSessionReactions } from './sessionReactions';

let started = false;

/** Once for each run, however often the root is drawn. Nothing of it is ever taken away. */
export function startUp(): void {
  if (started) return;
  started = true;
  const { appStore } = createStores();

  installLanguageReaction();
  installSessionReactions();
  installArrivals();
  installBackButton(isFirstPage);
  appState.watch(onAppState);
  keyboard.watch(appStore.setIsKeyboardShow);
  push.start({ opened: (notification) => appStore.setLastJpushMsg(notification), received() {} });
  autoJumpPage();
  appStore.getRegistrationID().catch(() => {});
  startGate.open();
}
