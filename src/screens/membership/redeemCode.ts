import { ApiFailure } from '../../api/ApiFailure';
import { type MembershipCard, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { tellRefusal } from '../../services/refusal/tellRefusal';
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

const refusals: Record<string, TextKey> = {
  'Inviting code error': 'vipCodeError',
  'Unlawful length': 'vipCodeError',
  'U R Girl': 'payCardForMen',
  'Already Purchased': 'payCardOwned',
};

/** The card that the code grants, or nothing: the member has then been told why. */
export async function redeemCode(code: string): Promise<MembershipCard | undefined> {
  try {
    const card = await userApi.submitInvitationCode({ code });
    if (card.grade in VipCardTypeEnum)
      holdCard(card.grade === VipCardTypeEnum.silver ? 'flag_quick' : 'flag_mask');
    createStores()
      .selfStore.updateUserInfoWithApi()
      .catch(() => {}); // it brings diamonds too
    return card;
  } catch (failure) {
    const text = failure instanceof ApiFailure && failure.status && refusals[failure.message];
    if (text) ui.toast(translate(text));
    else tellRefusal(failure);
    return undefined;
  }
}
