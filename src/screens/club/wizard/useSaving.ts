import { clubApi } from '../../../api/clubApi';
import type { Screen } from '../../../components/screen/useScreen';
import { useLoading } from '../../../components/useLoading';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import type { ClubInfo } from '../../../models/club';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import type { Refusals } from '../../../services/refusal/tellRefusal';
import { tellClubRefusal } from '../refusals';

/** Changes one thing of a club. It answers whether the service has agreed; if not, the member knows why. */
export function useSaving(clubId: string) {
  const load = useLoading();
  return async (fields: Partial<ClubInfo>, rows?: Refusals): Promise<boolean> => {
    let saved = false;
    await load(async () => {
      try {
        await clubApi.updateClub({ ...fields, id: clubId });
        saved = true;
        createStores()
          .selfStore.updateUserInfoWithApi()
          .catch(() => {}); // the balance follows later
      } catch (failure) {
        tellClubRefusal(failure, rows);
      }
    }, translate('shareLoading'));
    return saved;
  };
}

/** The card outlives the page that it speaks of. */
export function leaveChanged(screen: Screen): void {
  OverlayUtil.showPaySuccess(translate('resetSuccessfully'), screen.isFront());
  screen.close();
}
