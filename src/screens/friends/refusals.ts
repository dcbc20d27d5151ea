import type { TextKey } from '../../i18n/keys';
import { tellRefusal } from '../../services/refusal/tellRefusal';

/**
 * Tells why the service refused a change of a friendship. `forAssistant` is the text when the friend is the
 * app's own assistant, whom members can't remove (status 405).
 */
export const tellFriendRefusal = (failure: unknown, forAssistant?: TextKey): void =>
  tellRefusal(failure, {
    403: 'setUnsuccessfullyNotYourFriend',
    404: 'setUnsuccessfullyNoMatchedAccount',
    ...(forAssistant && { 405: forAssistant }),
  });
