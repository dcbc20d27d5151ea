import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/** Returns true, and tells the member, if a video call is using camera, microphone and speaker. */
export function handleVideoCallError(): boolean {
  if (!createStores().videoCallStore.isModalVisible) return false;
  ui.toast(translate('operateErrorBetweenCallingVideoText'));
  return true;
}
