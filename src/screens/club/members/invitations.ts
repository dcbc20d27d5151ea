import type { InviteResult } from '../../../api/clubApi';
import type { TextKey } from '../../../i18n/keys';
import { inChinese, translate } from '../../../i18n/translate';

const reasons: Record<string, TextKey | undefined> = {
  'Already In Club': 'joinedInYourClubShort',
  'Club Num Limit': 'otherMaxClubNumWarning',
};

/** Why somebody could not be invited, by member. */
export const invitationErrors = (results: InviteResult[]): Record<string, string> =>
  Object.fromEntries(
    results
      .filter(({ result }) => result !== 'success')
      .map(({ user_id, error_message = '' }) => [
        user_id,
        translate(reasons[error_message] ?? 'pleaseContactUs'),
      ]),
  );

/** Names two of them at most. */
export const summaryOf = (names: string[]): string =>
  [translate('canNotInvite'), names.slice(0, 2).join('、')].join(inChinese() ? '' : ' ') +
  (names.length > 2 ? translate('these2Persons') : '');
