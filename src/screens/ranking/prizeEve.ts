import type { GlamourStar } from '../../api/glamourStartApi';
import { dayBefore, dayOf, isLegal, tab } from '../../utils/time/days';

type Star = Partial<Pick<GlamourStar, 'id' | 'reward_time' | 'preview_time'>> & {
  apiServerTime?: string | null;
};

/** The last day on which the prize is announced, while it is: from the preview until the day before it is given. */
export function prizeEve(star: Star = {}, now = Date.now()): Date | undefined {
  const { id, reward_time, preview_time, apiServerTime } = star;
  if (!id || !isLegal(reward_time) || !isLegal(preview_time)) return undefined;
  const eve = dayBefore(reward_time!);
  const today = dayOf(apiServerTime ? Number(apiServerTime) : now);
  return tab(today, dayOf(eve)) <= 0 && tab(today, preview_time!) >= 0 ? eve : undefined;
}
