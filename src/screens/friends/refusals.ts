import type { TextKey } from '../../i18n/keys';
import { tellRefusal } from '../../services/refusal/tellRefusal';

/** Why something about a friend could not be changed; 405 protects the house's own assistant. */
export const tellFriendRefusal = (failure: unknown, forAssistant?: TextKey): void =>
  tellRefusal(failure, {
    403: 'setUnsuccessfullyNotYourFriend',
    404: 'setUnsuccessfullyNoMatchedAccount',
    ...(forAssistant && { 405: forAssistant }),
  });
