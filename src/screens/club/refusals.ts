import type { ApiFailure } from '../../api/ApiFailure';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { confirm, dialogOf } from '../../services/overlay/dialogOf';
import { type Reaction, type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';

/** Shows the service's own message for a refusal that the app doesn't know. */
export function plainly({ status, message }: ApiFailure): unknown {
  if (status === 403) return ui.toast(message);
  return status === 404 && ui.toast(translate('noClubMatched2'));
}

/**
 * Tells the member why the service refused a request about a club. `rows` replace the common reactions to a
 * refusal.
 */
export const tellClubRefusal = (failure: unknown, rows?: Refusals, otherwise: Reaction = plainly): void =>
  tellRefusal(failure, rows, otherwise);

/** Offers to invite friends to the app, which raises the number of clubs that a member may join. */
async function offerToInvite(content: string, cancel: TextKey): Promise<void> {
  if (await confirm('temporaryApplicationFailure', { text: content }, 'inviteFriends', cancel))
    ui.open('InvitePrize');
}

export const tooManyClubs = (cancel: TextKey) => () =>
  offerToInvite(
    translate('youJoined') + createStores().selfStore.joinClubList.length + translate('moreClubContent'),
    cancel,
  );

/** What the member is told when the service refuses to let him or her join a club. */
export const joinRefusals: Refusals = {
  'Club Num Limit': () => offerToInvite(translate('maximumNumber'), 'confirm'),
  'Gender Limit': () => ui.ask(dialogOf('temporaryApplicationFailure', onlyTheOthers(), 'confirm')),
  'User Num Limit': { title: 'temporaryInvitationFailure', content: 'clubReachedMaximum', button: 'confirm' },
  'Max Club Num': 'maxClubNumWarning',
  'Already In Club': 'JoinedTheClub',
};

export const onlyTheOthers = (): TextKey =>
  createStores().selfStore.isMan() ? 'onlyFemaleAllowedIn' : 'onlyMaleAllowedIn';
