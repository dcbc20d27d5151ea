import type { Refusals } from '../../services/refusal/tellRefusal';

/** A club that did not pay its members. */
export const frozen: Refusals = {
  'Club Banned': {
    title: 'clubIsFrozen',
    content: 'allFunctionsOfTheClubAreBeenFrozen',
    button: 'onlyConfirm',
  },
  'Club Freezed': {
    title: 'clubWasPutInFreeze',
    content: 'clubIsPutInFreezeAndNoMessage',
    button: 'onlyConfirm',
  },
};
