import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';

/** Signs the member out immediately. Everything else that has to end reacts to the missing token. */
export function logout(): void {
  if (handleVideoCallError()) return;
  const { selfStore, appStore } = createStores();
  selfStore.logout();
  appStore.disconnectSocket();
  ui.open('Auth');
}
