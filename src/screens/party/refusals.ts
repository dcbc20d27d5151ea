import type { TextKey } from '../../i18n/keys';

/** What the member is told when a party's state forbids a change, by the service's error message. */
export const partyStates: Record<string, TextKey> = {
  'Party Status -2': 'partyIsCancel',
  'Party Status -1': 'adminRejectedPartyApplication',
  'Party Status 4': 'partyIsRuning',
  'Party Status 5': 'partyIsOver',
};
