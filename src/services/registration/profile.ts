import { userApi } from '../../api/userApi';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { SelfInfo, Sport } from '../../models/user';
import { PageChooseUtils } from '../entrance/PageChooseUtils';
import { tellRefusal } from '../refusal/tellRefusal';

const none = {
  ...{ birthday: null, education: null, trade: null, position: null, school: null, stature: null },
  ...{ weight: null, bwh: null, pet_type: null, pet_name: null, sports: null as Sport[] | null },
  ...{ introduction: null, interest: null, smoking: null, drinking: null, signature: null },
  ...{ profession: null, annual_income: null, asset: null, lifestyle: null },
};

/** What a new member tells of himself. A field that was never touched is missing. */
export type Profile = Partial<Pick<SelfInfo, keyof typeof none>>;

const longestInterests = 30;

export const isFilled = (profile: Profile): boolean =>
  Object.values(profile).some((value) => value != null && value !== '');

/** Saves the own record with what is new, and goes on into the app. */
async function enterWith(changes: Parameters<typeof userApi.updateUserInfo>[0]): Promise<void> {
  const { selfStore } = createStores();
  const saved = await userApi.updateUserInfo({
    ...selfStore.userInfo,
    ...changes,
    information_flag: Flag.yes,
  });
  selfStore.updateUserInfo(saved);
}

export async function saveProfile(profile: Profile): Promise<void> {
  if (!isFilled(profile)) return;
  if ((profile.interest?.length ?? 0) > longestInterests) return ui.toast(translate('interestsLengthAlert'));
  try {
    await enterWith({ ...none, ...profile, sports: profile.sports?.map(({ id }) => id) ?? null });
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
