import { RuntimeEnv } from '../../../core/enums';
import { persisted } from '../../../core/persisted';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { Gender } from '../../../models/user';
import { device } from '../../../platform/device';
import { permissions } from '../../../platform/permissions';
import { TimeUtils } from '../../../utils/time/TimeUtils';

/** Where the app stores when it last asked the member for permissions. */
const storageKey = {
  permissionDialog: persisted.permissionsExplained,
  notificationDialog: persisted.notificationAsked,
  locationDialog: persisted.locationAsked,
};

/** The permissions that members are asked for at the start, in this order. */
const asked = [
  ['notification', storageKey.notificationDialog],
  ['location', storageKey.locationDialog],
] as const;

const minutes = 60_000;
/** The minimum time between two prompts for the same permission. */
const interval = () =>
  createStores().appStore.runtimeEnv === RuntimeEnv.production ? 5 * 24 * 60 * minutes : 5 * minutes;

const subtitles = {
  [Gender.man]: 'maleTurnOnNotificationsSubTitle',
  [Gender.woman]: 'femaleTurnOnNotificationsSubTitle',
} as const;

/** Returns the texts of a prompt and the video that shows the way through the phone's settings. */
function contentOf(kind: 'notification' | 'location') {
  if (kind === 'location')
    return {
      title: 'turnOnLocation',
      subtitle: 'turnOnLocationSubTitle',
      film: 'goToSetForLocationVideo',
    } as const;
  const subtitle = subtitles[createStores().selfStore.userInfo?.gender as Gender];
  if (!subtitle) throw new Error('not support type');
  return { title: 'turnOnNotifications', subtitle, film: 'goToSetForNotificationVideo' } as const;
}

/**
 * Asks members with an iPhone to grant permissions that they have refused, because iOS itself asks only once.
 * Resolves when all prompts are closed.
 */
export async function renderPermissionDialog(): Promise<void> {
  if (device.facts().platform !== 'ios') return;
  const states = await Promise.all(asked.map(([kind]) => permissions.check(kind)));
  const refused = asked.filter((_, at) => states[at] !== 'granted');
  // Forget the last prompt of granted permissions: if one is revoked later, ask at the next start.
  await Promise.all(asked.map(([, last], at) => states[at] === 'granted' && last.remove()));

  for (const [kind, place] of refused) {
    const last = await place.get();
    if (last && TimeUtils.now() < last + interval()) continue;
    const prompt = ui.show('permissionPrompt', contentOf(kind));
    await place.set(TimeUtils.now());
    await prompt;
  }
}
