import type { TextKey } from '../../i18n/keys';
import { tellRefusal } from '../../services/refusal/tellRefusal';

/** Tells why the service refused a change of a friendship. 405 protects the app's own assistant. */
export const tellFriendRefusal = (failure: unknown, forAssistant?: TextKey): void =>
  tellRefusal(failure, {
    403: 'setUnsuccessfullyNotYourFriend',
    404: 'setUnsuccessfullyNoMatchedAccount',
    ...(forAssistant && { 405: forAssistant }),
  });
