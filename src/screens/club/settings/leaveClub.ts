import { ApiFailure } from '../../../api/ApiFailure';
import { clubApi } from '../../../api/clubApi';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { confirm } from '../../../services/overlay/dialogOf';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellClubRefusal } from '../refusals';

/** Asks for confirmation and leaves a club. If the owner leaves, the club is dissolved. */
export async function leaveClub(clubId: string, isOwner: boolean): Promise<void> {
  const wants = isOwner
    ? confirm('dismissClub', 'areYouSureToDismissClub', 'dismiss')
    : confirm('deleteAndLeaveClub', 'areYouSureToDeleteAndLeaveClub', 'deleteAndLeave');
  if (!(await wants)) return;
  const isHere = pageInFront();
  try {
    await underLateLoading(() => clubApi.leaveClub(clubId));
    OverlayUtil.showPaySuccess(translate(isOwner ? 'clubDismissed' : 'leaveSuccessfully'), isHere());
  } catch (failure) {
    const hasLeft = failure instanceof ApiFailure && failure.message === 'U R Not Club Member';
    if (!hasLeft) {
      tellClubRefusal(failure);
      return;
    }
    ui.toast(translate('YouHaveLeftTheClub'));
  }
  if (isHere()) ui.reset(NavigationType.Club);
  const { selfStore, clubChatStore } = createStores();
  await Promise.all([clubChatStore.remove(clubId), selfStore.removeClub(clubId)]);
}
