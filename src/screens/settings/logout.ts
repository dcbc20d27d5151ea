import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';

/** Leaves at once. What else has to end follows from the login that has gone. */
export function logout(): void {
  if (handleVideoCallError()) return;
  const { selfStore, appStore } = createStores();
  selfStore.logout();
  appStore.disconnectSocket();
  ui.open('Auth');
}
