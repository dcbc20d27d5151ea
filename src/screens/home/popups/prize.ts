import type { GlamourStar } from '../../../api/glamourStartApi';
import { prizeEve } from '../../../utils/glamourPrize';
import { dayOf } from '../../../utils/time/days';

export type Prize =
  | { state: 'none' }
  /** Drawn on that evening. */
  | { state: 'ahead'; eve: Date }
  /** Whoever leads tonight has won it. */
  | { state: 'won' };

/** The prize shows from its preview to the eve of the day on which it is given. */
export function prizeOf(
  star: Pick<GlamourStar, 'id' | 'reward_time' | 'preview_time'>,
  today: string,
): Prize {
  const eve = prizeEve(star, today);
  if (!eve) return { state: 'none' };
  return dayOf(eve) === today ? { state: 'won' } : { state: 'ahead', eve };
}
