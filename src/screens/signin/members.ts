import { loadMembers } from '../../core/members';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';

/** They have mostly come by now. Offline they can't, and whoever waits for them hears so. */
export async function members() {
  try {
    return await loadMembers();
  } catch (failure) {
    ui.toast(translate('networkUnconnected'));
    throw failure;
  }
}

/** Opens the chat with the customer service. */
export const contactUs = (): Promise<void> =>
  underLoading(members).then(
    ({ hyphenateService }) => hyphenateService.present(),
    () => {},
  );
