import type { GlamourStar } from '../../../api/glamourStartApi';
import { dayBefore, dayOf, isLegal, tab } from '../../../utils/time/days';

export type Prize =
  | { state: 'none' }
  /** Drawn on that evening. */
  | { state: 'ahead'; eve: Date }
  /** Whoever leads tonight has won it. */
  | { state: 'won' };

/** The prize shows from its preview to the eve of the day on which it is given. */
export function prizeOf(
  { id, reward_time, preview_time }: Pick<GlamourStar, 'id' | 'reward_time' | 'preview_time'>,
  today: string,
): Prize {
  if (!id || !isLegal(reward_time) || !isLegal(preview_time)) return { state: 'none' };
  const eve = dayBefore(reward_time);
  const fromEve = tab(today, dayOf(eve));
  if (fromEve === 1 || tab(today, preview_time) === -1) return { state: 'none' };
  return fromEve === 0 ? { state: 'won' } : { state: 'ahead', eve };
}
