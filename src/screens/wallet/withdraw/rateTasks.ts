import { buildSettings } from '../../../core/buildSettings';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { link } from '../../../platform/link';
import { dialogOf } from '../../../services/overlay/dialogOf';

const invite = () => ui.show('inviteQr', {});

const tellNoCompetition = () =>
  ui.ask(dialogOf('NoCompetitionNow', 'weWillNoticeYouSsSoonAsThereIs', 'onlyOk'));

function openCompetition(): void {
  if (createStores().withdrawRatioStore.activityOpen) ui.open('WorldActivityScreen');
  else tellNoCompetition();
}

/** Opens the competition, or the member's own entry if there is one. */
function takePart(): void {
  const { activityOpen, competition } = createStores().withdrawRatioStore;
  const entry = competition?.my_submit_status;
  if (!activityOpen || entry === 0) openCompetition();
  else if (entry === 1 || entry === 2) ui.open('ActivityDetailScreen', { submit_id: competition?.submit_id });
}

async function openInstagram(): Promise<void> {
  const { instagramAccount: account } = buildSettings;
  try {
    await link.open(`instagram://user?username=${account}`);
  } catch {
    await link.open(`https://www.instagram.com/${account}`).catch(() => {});
  }
}

/** Opens the place where a task that raises the payout rate can be done, by the id of the task. */
const actions: Record<number, (() => unknown) | undefined> = {
  1: invite,
  2: () => ui.open('WorldWallScreen'),
  3: () => ui.open('WorldWallScreen'),
  4: () => ui.ask(dialogOf('hongbaoShareTitle', 'hongbaoShareContent', 'confirmBtn')),
  5: openCompetition,
  6: takePart,
  7: invite,
  8: () => ui.show('wechatGroupShare', {}),
  9: () => ui.reset(NavigationType.Club),
  10: openInstagram,
  11: invite,
  12: invite,
  13: () => ui.open('LifestyleMainScreen'),
};

export const doRateTask = (id: number | string): unknown => actions[Number(id)]?.();

/** Returns whether the sheet that confirms a withdrawal stays open while the member does a task. */
export const keepsSheetOpen = (id: number | string): boolean => [1, 7].includes(Number(id));
