import { ApiFailure } from '../../api/ApiFailure';
import { type MembershipCard, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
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

const refusals: Record<string, () => string> = {
  'Inviting code error': () => translate('vipCodeError'),
  'Unlawful length': () => translate('vipCodeError'),
  'U R Girl': () => '女孩暂不需要办理会员卡',
  'Already Purchased': () => '您已经购买过会员卡',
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
    if (!(failure instanceof ApiFailure)) throw failure;
    const text = [403, 409].includes(failure.status ?? 0) && refusals[failure.message]?.();
    if (text) ui.toast(text);
    return undefined;
  }
}
