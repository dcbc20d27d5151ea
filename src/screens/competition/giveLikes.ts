import type { ApiFailure } from '../../api/ApiFailure';
import { competitionLikeApi } from '../../api/competitionLikeApi';
import type { Id } from '../../api/types';
import { Flag } from '../../core/enums';
import { kept } from '../../core/kept';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { paying } from '../../services/wallet/paying';

/** The price while the service hasn't told one. */
const unknownPrice = 10;

const told = (content: TextKey) => ({ title: 'likeFailed', content, button: 'gotIt' }) as const;
const refusals: Refusals = {
  'Submit Rejected': told('likeFailedDueToRejectingContent'),
  'Submit Unchecked': told('likeFailedDueToCheckingContent'),
  'Competition Is Ended': told('likeFailedDueToFinishingContent'),
  'User Already Banned': told('theAccountHasBeenBanned'),
};

const priceOf = (likes: number) =>
  likes * Number(createStores().appStore.backendConfig?.competition_like_prices ?? unknownPrice);

/** Asks what it costs, until the member wants to hear it no more. */
async function agreed(likes: number): Promise<boolean> {
  const isHere = pageInFront();
  if (await kept.likesEntriesUnasked().get()) return true;
  if (!isHere()) return false;
  const { type, notShowAgain } = await ui.ask({
    type: 6,
    title: translate('praiseCompetitionAlertTitle'),
    content: translate('praiseCompetitionAlertContent'),
    diamonds: priceOf(likes),
    notShowAgain: true,
    cancelString: translate('cancel'),
    btnString: translate('praiseCompetitionAlertConfirmBtn'),
  });
  if (type !== 'confirm') return false;
  if (notShowAgain) await kept.likesEntriesUnasked().set(true);
  return true;
}

/** Buys likes for an entry. True when they were paid; otherwise the member knows why not. */
export async function giveLikes(submitId: Id, likes: number, privately: boolean): Promise<boolean> {
  if (!(await agreed(likes))) return false;
  try {
    const flag = privately ? Flag.no : Flag.yes;
    const answer = await paying(priceOf(likes), () => competitionLikeApi.praiseSubmit(submitId, likes, flag));
    if (answer) createStores().selfStore.updateDiamonds(answer.remain_diamond);
  } catch (failure) {
    tellRefusal(failure, refusals, ({ status }: ApiFailure) =>
      ui.toast(translate(status === 403 ? 'likeFailed' : 'outTimeContent')),
    );
    return false;
  }
  ui.toast(translate('rewarded').trim(), 'success');
  return true;
}
