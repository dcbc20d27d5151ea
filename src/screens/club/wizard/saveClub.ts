import { clubApi } from '../../../api/clubApi';
import type { ScreenHandle } from '../../../components/screen/useScreen';
import { createStores } from '../../../core/registry';
import { type Dialog, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubInfo } from '../../../models/club';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLoading } from '../../../services/overlay/underLoading';
import type { Refusals } from '../../../services/refusal/tellRefusal';
import { tellClubRefusal } from '../refusals';

/**
 * Changes fields of a club. Resolves to whether the service accepted them; if not, the member has been told
 * why.
 */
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
  createStores().selfStore.refresh(); // updates the balance, without waiting for it
  return true;
}

/**
 * Closes the page after a change of a club, and confirms the change once: with `more`, a dialog that says when it
 * takes effect, or with a card, which stays visible without the page.
 */
export async function leaveChanged(screen: ScreenHandle, more?: Dialog): Promise<void> {
  if (more && screen.isFront()) await ui.ask(more);
  else OverlayUtil.showPaySuccess(translate('resetSuccessfully'), screen.isFront());
  screen.close();
}
