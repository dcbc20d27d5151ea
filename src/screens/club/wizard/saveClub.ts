import { clubApi } from '../../../api/clubApi';
import type { ScreenHandle } from '../../../components/screen/useScreen';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import type { ClubInfo } from '../../../models/club';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLoading } from '../../../services/overlay/underLoading';
import type { Refusals } from '../../../services/refusal/tellRefusal';
import { tellClubRefusal } from '../refusals';

/** Changes one thing of a club. It answers whether the service has agreed; if not, the member knows why. */
export async function saveClub(
  clubId: string,
  fields: Partial<Omit<ClubInfo, 'name'>>,
  rows?: Refusals,
): Promise<boolean> {
  try {
    await underLoading(() => clubApi.updateClub({ ...fields, id: clubId }), translate('shareLoading'));
  } catch (failure) {
    tellClubRefusal(failure, rows);
    return false;
  }
  createStores().selfStore.refresh(); // the balance follows later
  return true;
}

/** The card outlives the page that it speaks of. */
export function leaveChanged(screen: ScreenHandle): void {
  OverlayUtil.showPaySuccess(translate('resetSuccessfully'), screen.isFront());
  screen.close();
}
