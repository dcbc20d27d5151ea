import type { TextKey } from '../../i18n/keys';

/**
 * The messages for changes that a party's state forbids, by the service's phrase, which contains that state.
 */
export const partyStates: Record<string, TextKey> = {
  'Party Status -2': 'partyIsCancel',
  'Party Status -1': 'adminRejectedPartyApplication',
  'Party Status 4': 'partyIsRuning',
  'Party Status 5': 'partyIsOver',
};
