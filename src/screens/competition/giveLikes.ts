import type { Id } from '../../api/types';
import { flagOf } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import type { Refusals } from '../../services/refusal/tellRefusal';
import { entryLikes } from '../../services/spending/likes';
import { priceBy, spend, unlessDearer } from '../../services/spending/spend';

const told = (content: TextKey) => ({ title: 'likeFailed', content, button: 'gotIt' }) as const;
const refusals: Refusals = {
  'Submit Rejected': told('likeFailedDueToRejectingContent'),
  'Submit Unchecked': told('likeFailedDueToCheckingContent'),
  'Competition Is Ended'() {
    createStores().worldActivityStore.reload();
    ui.ask(dialogOf('likeFailed', 'likeFailedDueToFinishingContent', 'gotIt'));
  },
  'User Already Banned': told('theAccountHasBeenBanned'),
};

/** Buys likes for an entry. Resolves to whether they were paid; if not, the member has been told why. */
export async function giveLikes(submitId: Id, num: number, privately: boolean): Promise<boolean> {
  const one = await priceBy('competition_like_prices');
  if (one === undefined) return false;
  const price = one * num;
  const wish = { submitId, num, flag: flagOf(!privately) };
  const { paid, isTold } = await spend(entryLikes, wish, price, {
    question: {
      ...unlessDearer('competition_like_prices', one, {
        isOff: persisted.likesEntriesUnasked().get,
        switchOff: () => persisted.likesEntriesUnasked().set(true),
      }),
      dialog: {
        ...dialogOf(
          'praiseCompetitionAlertTitle',
          'praiseCompetitionAlertContent',
          'praiseCompetitionAlertConfirmBtn',
          'cancel',
        ),
        type: 6,
        diamonds: price,
        notShowAgain: true,
      },
    },
    refusals,
    otherwise: ({ status }) => status === 403 && ui.toast(translate('likeFailed')),
  });
  if (paid && !isTold) ui.toast(translate('rewarded').trim(), 'success');
  return paid;
}
