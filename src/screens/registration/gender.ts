import { userApi } from '../../api/userApi';
import { flagOf } from '../../core/enums';
import { createStores } from '../../core/registry';
import { Gender } from '../../models/user';
import { readPosition } from '../../platform/place';
import type { Position } from '../../platform/place/types';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { PermissionUtil } from '../../services/permission/PermissionUtil';
import { withTimeout } from '../../utils/withTimeout';

/** So many women a new man likes before he goes on. */
export const likesNeeded = 10;

/** Nobody's first step waits long for a place that the app tells the service later anyway. */
const patience = 4000;

async function whereIAm(): Promise<Position | undefined> {
  if (!(await PermissionUtil.requestNewLocation())) return undefined;
  return withTimeout(patience, readPosition()).catch(() => undefined);
}

/** Chosen once and for good. Resolves when the next page is open. */
export async function saveGender(gender: Gender): Promise<void> {
  const isMan = gender === Gender.man;
  await userApi.updateUserInfo({
    gender,
    auto_choice_girl: flagOf(isMan),
    ...(await whereIAm()),
  });
  const { selfStore } = createStores();
  selfStore.updateUserInfo({ gender });
  // The service likes women in his place: he needn't pick them now.
  selfStore.updateRegisterInfo({ gender, ...(isMan && { liked_user_num: likesNeeded }) });
  userApi.actionTracking(isMan ? 'gender_select_male' : 'gender_select_female').catch(() => {});
  await PageChooseUtils.choosePageByGenderStatus();
}
