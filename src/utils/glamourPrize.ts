import type { GlamourStar } from '../api/glamourStartApi';
import { dayBefore, dayOf, isLegal, tab } from './time/days';
import { serviceToday } from './time/serviceTime';

type Star = Partial<Pick<GlamourStar, 'id' | 'reward_time' | 'preview_time'>>;

/** The day before the monthly prize is given; `undefined` before `preview_time` and from the prize day on. */
export function prizeEve({ id, reward_time = '', preview_time = '' }: Star, today = serviceToday()) {
  if (!id || !isLegal(reward_time) || !isLegal(preview_time)) return undefined;
  const eve = dayBefore(reward_time);
  return tab(today, dayOf(eve)) <= 0 && tab(today, preview_time) >= 0 ? eve : undefined;
}
