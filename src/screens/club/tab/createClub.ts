import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { confirm, dialogOf, tellGradeTooLow } from '../../../services/overlay/dialogOf';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { priceBy } from '../../../services/spending/spend';

const mostClubs = 3;

/** The names of the service's settings with the VIP grade required for a second and a third club. */
const grades: Record<number, 'club2_min_vip_grade' | 'club3_min_vip_grade' | undefined> = {
  2: 'club2_min_vip_grade',
  3: 'club3_min_vip_grade',
};

const begin = () => ui.open('ClubNameScreen', { type: 'create' });

/**
 * Opens the first step of creating a club, unless the member has too many already. Nothing is paid yet. Only
 * the first club is free, so the member's clubs must be loaded.
 */
export async function createClub(): Promise<void> {
  const { selfStore, appStore } = createStores();
  const isHere = pageInFront();
  await underLateLoading(() => selfStore.waitForClubs()).catch(() => {});
  if (!selfStore.areClubsKnown) return ui.toast(translate('outTimeContent'));
  if (!isHere()) return;
  const num = selfStore.createClubList.length + 1;
  if (num === 1) return begin();
  ui.hideKeyboard();

  if (num > mostClubs) {
    await ui.ask(dialogOf('clubFullTitle', 'clubFullContent', 'onlyConfirm'));
    return;
  }

  const level = Number(appStore.backendConfig?.[grades[num]!] ?? 0);
  if (Number(selfStore.userInfo?.vip ?? 0) < level) {
    const text = format(translate('clubInsufficientLevelContent'), { level, num });
    return tellGradeTooLow('insufficientLevel', { text });
  }

  const price = await priceBy('open_multiple_club_diamond');
  if (price === undefined) return;
  const text = format(translate('createClubWithDiamondsContent'), { num: price });
  if (await confirm('createClub', { text }, 'continueCreate')) begin();
}
