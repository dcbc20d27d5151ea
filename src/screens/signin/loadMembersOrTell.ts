import { loadMembersCode } from '../../core/members';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';

/**
 * Loads the members' part of the app, which is mostly there by now. Rejects when offline, after telling the
 * member.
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
