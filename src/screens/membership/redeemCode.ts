import { type MembershipCard, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { holdCard } from './buyCard';

/** What a code is good for. */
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

/** The card that the code grants, or nothing: the member has then been told why. */
export async function redeemCode(code: string): Promise<MembershipCard | undefined> {
  const isHere = pageInFront();
  try {
    const card = await userApi.submitInvitationCode({ code });
    if (!card.grade) {
      // An earlier try had worked, and nobody heard which card it was.
      ui.toast(translate('membershipActivated'), 'success');
      await createStores().selfStore.loadRecords();
      if (isHere()) await PageChooseUtils.choosePageByCheckStatus();
      return undefined;
    }
    if (card.grade in VipCardTypeEnum)
      holdCard(card.grade === VipCardTypeEnum.silver ? 'flag_quick' : 'flag_mask');
    createStores().selfStore.refresh(); // it brings diamonds too
    return card;
  } catch (failure) {
    tellRefusal(failure, refusals);
    return undefined;
  }
}
