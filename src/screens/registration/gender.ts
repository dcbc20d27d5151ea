import { userApi } from '../../api/userApi';
import { flagOf } from '../../core/enums';
import { createStores } from '../../core/registry';
import { withTimeout } from '../../core/withTimeout';
import { Gender } from '../../models/user';
import { readPosition } from '../../platform/place';
import type { Position } from '../../platform/place/types';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { PermissionUtil } from '../../services/permission/PermissionUtil';

/** The number of women that a new man has to like. */
export const likesNeeded = 10;

/** The longest wait for the location, in milliseconds. The app sends it again later anyway. */
const locationTimeout = 4000;

async function currentPosition(): Promise<Position | undefined> {
  if (!(await PermissionUtil.requestNewLocation())) return undefined;
  return withTimeout(locationTimeout, readPosition()).catch(() => undefined);
}

/** Saves the gender, which can't be changed later. Resolves when the next page is open. */
export async function saveGender(gender: Gender): Promise<void> {
  const isMan = gender === Gender.man;
  await userApi.updateUserInfo({
    gender,
    auto_choice_girl: flagOf(isMan),
    ...(await currentPosition()),
  });
  const { selfStore } = createStores();
  selfStore.updateUserInfo({ gender });
  // The service picks the women for a new man (`auto_choice_girl`), so that he skips that step.
  selfStore.updateRegisterInfo({ gender, ...(isMan && { liked_user_num: likesNeeded }) });
  userApi.actionTracking(isMan ? 'gender_select_male' : 'gender_select_female').catch(() => {});
  await PageChooseUtils.choosePageByGenderStatus();
}
