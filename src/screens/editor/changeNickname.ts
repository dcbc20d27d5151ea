import { userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLateLoading } from '../../services/overlay/underLoading';
import { offerDiamonds, type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { nicknameChance } from '../../services/spending/own';
import { spend } from '../../services/spending/spend';
import { nicknameFault } from '../../utils/text/nicknameFault';

/** Resolves to whether the member may change the name: a free change is left, or he has bought one. */
async function hasChance(): Promise<boolean> {
  const isHere = pageInFront();
  const {
    under_check,
    num,
    update_nickname_diamond_cost: diamonds,
  } = await underLateLoading(() => userApi.getChangeNicknameTime());
  if (under_check) {
    ui.toast(translate('nicknameIsChecking'));
    return false;
  }
  if (!isHere()) return false;
  if (num > 0) {
    const { type } = await ui.ask({
      type: 3,
      content: translate('nicknameChangeFree'),
      btnString: translate('iKnow'),
    });
    return type === 'confirm';
  }
  const { paid } = await spend(nicknameChance, {}, diamonds, {
    question: {
      dialog: {
        ...dialogOf('editNickname', 'editNeedPayDescribe', 'confirmTheModification', 'cancel'),
        type: 6,
        showCheckBox: false,
        diamonds,
      },
    },
    refusals,
  });
  return paid;
}

const refusals: Refusals = {
  'Diamond Not Enough': offerDiamonds('InsufficientBalance'),
  403: 'profileChecking',
};

/** Submits a new nickname for review. Resolves to whether that worked. */
export async function changeNickname(nickname: string): Promise<boolean> {
  const { selfStore } = createStores();
  const fault = nicknameFault(nickname);
  if (fault) ui.toast(translate(fault));
  else
    try {
      // An earlier request may have changed the name, and only its response got lost: don't pay for the same
      // name again.
      const isMine = selfStore.userInfo?.nickname === nickname;
      if (!isMine && !(await hasChance())) return false;
      await underLateLoading(() => selfStore.saveUserInfoWithApi({ nickname }));
      ui.toast(translate('profileSubmitted'), 'success');
      return true;
    } catch (failure) {
      tellRefusal(failure, refusals);
    }
  return false;
}
