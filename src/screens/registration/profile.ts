import { type UserChanges, userApi } from '../../api/userApi';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { SelfInfo } from '../../models/user';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { tellRefusal } from '../../services/refusal/tellRefusal';

/** The profile that a new member fills in. A field that was never touched is missing. */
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

/** Saves the profile, marks it as complete, and enters the app. */
async function enterWith(changes: UserChanges): Promise<void> {
  const information_flag = Flag.yes;
  const saved = await userApi.updateUserInfo({ ...changes, information_flag });
  createStores().selfStore.updateUserInfo({ ...saved, information_flag });
}

export async function saveProfile(profile: Profile): Promise<void> {
  if (!isFilled(profile)) return;
  if ((profile.interest?.length ?? 0) > longestInterests) return ui.toast(translate('interestsLengthAlert'));
  try {
    await enterWith({ ...profile, sports: profile.sports?.map(({ id }) => id) });
  } catch (failure) {
    return tellRefusal(failure, { 403: 'profileChecking' });
  }
  ui.toast(translate('profileSubmitted'), 'success');
  await PageChooseUtils.choosePageByCheckStatus();
}

export async function skipProfile(): Promise<void> {
  await enterWith({});
  await PageChooseUtils.choosePageByCheckStatus();
}
