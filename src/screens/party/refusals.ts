import type { TextKey } from '../../i18n/keys';

/** A party that is closed or under way stays as it is. The phrase carries the state that stands in the way. */
export const partyStates: Record<string, TextKey> = {
  'Party Status -2': 'partyIsCancel',
  'Party Status -1': 'adminRejectedPartyApplication',
  'Party Status 4': 'partyIsRuning',
  'Party Status 5': 'partyIsOver',
};
