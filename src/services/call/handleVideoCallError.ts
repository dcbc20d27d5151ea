import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/** A video call holds camera, microphone and speaker. True when it stands in the way, and the member was told. */
export function handleVideoCallError(): boolean {
  if (!createStores().videoCallStore.isModalVisible) return false;
  ui.toast(translate('operateErrorBetweenCallingVideoText'));
  return true;
}
