import { loadMembersCode } from '../../core/membersCode';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';

/**
 * Loads the modules for signed-in members, which usually are in memory by now. If that fails, shows a message
 * and rejects.
 */
export async function loadMembersOrTell() {
  try {
    return await loadMembersCode();
  } catch (failure) {
    ui.toast(translate('notLoaded'));
    throw failure;
  }
}

/** Opens the chat with the customer service. */
export const contactUs = (): Promise<void> =>
  underLoading(loadMembersOrTell).then(
    ({ hyphenateService }) => hyphenateService.present(),
    () => {},
  );
