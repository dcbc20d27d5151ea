import { ApiFailure } from '../../api/ApiFailure';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

/** Why something about a friend could not be changed; 405 protects the house's own assistant. */
export function tellFriendRefusal(failure: unknown, forAssistant?: TextKey): void {
  const reasons: Record<number, TextKey | undefined> = {
    403: 'setUnsuccessfullyNotYourFriend',
    404: 'setUnsuccessfullyNoMatchedAccount',
    405: forAssistant,
  };
  const reason = failure instanceof ApiFailure && reasons[failure.status ?? 0];
  if (reason) ui.toast(translate(reason));
}
