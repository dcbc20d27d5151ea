import type { GlamourStar } from '../api/glamourStartApi';
import { dayBefore, dayOf, isLegal, tab } from './time/days';
import { serviceDay, serviceNow } from './time/serviceTime';

type Star = Partial<Pick<GlamourStar, 'id' | 'reward_time' | 'preview_time'>> & {
  /** When the service told of the prize; its news come without. */
  apiServerTime?: string | null;
};

export const todayOf = ({ apiServerTime }: Star, now = serviceNow()): string =>
  serviceDay(apiServerTime ? Number(apiServerTime) : now);

/** The last day on which the prize is announced, while it is: from the preview until the day before it is given. */
export function prizeEve(star: Star, today = todayOf(star)): Date | undefined {
  const { id, reward_time = '', preview_time = '' } = star;
  if (!id || !isLegal(reward_time) || !isLegal(preview_time)) return undefined;
  const eve = dayBefore(reward_time);
  return tab(today, dayOf(eve)) <= 0 && tab(today, preview_time) >= 0 ? eve : undefined;
}
