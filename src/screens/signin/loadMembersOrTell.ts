import { loadMembersCode } from '../../core/members';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';

/**
 * Resolves with the code for members, which has usually been loaded in the background by now. If it can't be
 * loaded, shows a message and rejects.
 */
export async function loadMembersOrTell() {
  try {
    return await loadMembersCode();
  } catch (failure) {
    ui.toast(translate('networkUnconnected'));
    throw failure;
  }
}

/** Opens the chat with the customer service. */
export const contactUs = (): Promise<void> =>
  underLoading(loadMembersOrTell).then(
    ({ hyphenateService }) => hyphenateService.present(),
    () => {},
  );
