import type { Refusals } from '../../services/refusal/tellRefusal';

/** The phrase carries the state that stands in the way. */
export const partyStates: Refusals = {
  'Party Status -2': 'partyIsCancel',
  'Party Status -1': 'adminRejectedPartyApplication',
  'Party Status 4': 'partyIsRuning',
  'Party Status 5': 'partyIsOver',
};
