import { type MembershipCard, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { holdCard } from './buyCard';

/** The types of membership cards that a code can activate. */
export enum VipCardTypeEnum {
  silver = 1,
  gold = 2,
  black = 3,
  newSilver = 4,
  newGold = 5,
  newBlack = 6,
}

const refusals: Refusals = {
  'Inviting code error': 'vipCodeError',
  'Unlawful length': 'vipCodeError',
  'U R Girl': 'payCardForMen',
  'Already Purchased': 'payCardOwned',
};

/** Redeems a code. Resolves to its card, or `undefined` after telling the member why there is none. */
export async function redeemCode(code: string): Promise<MembershipCard | undefined> {
  const isHere = pageInFront();
  try {
    const card = await userApi.submitInvitationCode({ code });
    if (!card.grade) {
      // An earlier request had worked, but its response, with the card, got lost.
      ui.toast(translate('membershipActivated'), 'success');
      await createStores().selfStore.loadRecords();
      if (isHere()) await PageChooseUtils.choosePageByCheckStatus();
      return undefined;
    }
    if (card.grade in VipCardTypeEnum)
      holdCard(card.grade === VipCardTypeEnum.silver ? 'flag_quick' : 'flag_mask');
    createStores().selfStore.refresh(); // the card also brings diamonds
    return card;
  } catch (failure) {
    tellRefusal(failure, refusals);
    return undefined;
  }
}
