import { persisted } from '../../../core/persisted';
import { createStores } from '../../../core/registry';
import { type Shown, ui } from '../../../core/ui';
import { dayOf } from '../../../utils/time/days';
import { serviceToday } from '../../../utils/time/serviceTime';
import { TimeUtils } from '../../../utils/time/TimeUtils';

/** Shows a popup once a day per member. It counts as shown as soon as it is visible. */
async function onceADay(last: typeof persisted.posterShown, day: string, show: () => Shown): Promise<void> {
  const { selfStore } = createStores();
  if (!selfStore.isApproved()) return;
  const record = day + selfStore.userInfo!.id;
  if ((await last.get()) === record) return;
  const shown = show();
  await last.trySet(record);
  await shown;
}

/** Shows the poster of the running competition, once a day. */
export async function renderAppBootUpActivityModal(): Promise<void> {
  const { selfStore, appStore } = createStores();
  const entry = selfStore.activityEntry;
  if (!entry?.switch) return;
  const url = appStore.lang === 'zh' ? entry.zh_url : entry.en_url;
  await onceADay(persisted.posterShown, dayOf(TimeUtils.now()), () => ui.show('activityPoster', { url }));
}

/** Shows the most admired member of the day, and the prize that she may win. */
export async function renderAppBootUpGlamourStarModal(): Promise<void> {
  const star = createStores().selfStore.glamourStarEntry;
  if (!star?.Award?.id) return;
  const today = serviceToday();
  await onceADay(persisted.starShown, today, () => ui.show('glamourStar', { star, today }));
}
