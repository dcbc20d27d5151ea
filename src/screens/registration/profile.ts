import { ApiFailure } from '../../api/ApiFailure';
import { type UserChanges, userApi } from '../../api/userApi';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { SelfInfo } from '../../models/user';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { tellRefusal } from '../../services/refusal/tellRefusal';

/** What a new member tells of himself. A field that was never touched is missing. */
export type Profile = Partial<
  Pick<
    SelfInfo,
    | ('birthday' | 'education' | 'trade' | 'position' | 'school' | 'stature' | 'weight' | 'bwh')
    | (
        | 'pet_type'
        | 'pet_name'
        | 'sports'
        | 'introduction'
        | 'interest'
        | 'smoking'
        | 'drinking'
        | 'signature'
      )
  >
>;

const longestInterests = 30;

export const isFilled = (profile: Profile): boolean =>
  Object.values(profile).some((value) => value != null && value !== '');

/** The profile is complete with this, however much it tells. */
async function enterWith(changes: UserChanges): Promise<void> {
  const saved = await userApi.updateUserInfo({ ...changes, information_flag: Flag.yes });
  createStores().selfStore.updateUserInfo(saved);
}

/** Somebody whose profile waits for the staff can't send another; an earlier try may have worked unheard. */
async function isIn(failure: unknown): Promise<boolean> {
  if (!(failure instanceof ApiFailure) || failure.status !== 403) return false;
  const { selfStore } = createStores();
  await selfStore.updateUserInfoWithApi().catch(() => {});
  return selfStore.userInfo?.information_flag === Flag.yes;
}

export async function saveProfile(profile: Profile): Promise<void> {
  if (!isFilled(profile)) return;
  if ((profile.interest?.length ?? 0) > longestInterests) return ui.toast(translate('interestsLengthAlert'));
  try {
    await enterWith({ ...profile, sports: profile.sports?.map(({ id }) => id) });
  } catch (failure) {
    if (!(await isIn(failure))) return tellRefusal(failure, { 403: 'profileChecking' });
  }
  ui.toast(translate('profileSubmitted'), 'success');
  await PageChooseUtils.choosePageByCheckStatus();
}

export async function skipProfile(): Promise<void> {
  await enterWith({});
  await PageChooseUtils.choosePageByCheckStatus();
}
