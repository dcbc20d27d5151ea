import type { GlamourStar } from '../../../api/glamourStartApi';
import { prizeEve } from '../../../utils/glamourPrize';
import { dayOf } from '../../../utils/time/days';

export type Prize =
  | { state: 'none' }
  /** The prize will be drawn on the evening of `eve`. */
  | { state: 'ahead'; eve: Date }
  /** The prize is drawn tonight: the current leader wins it. */
  | { state: 'won' };

/**
 * Returns the state of the prize: "none" until it is announced, and again from the day on which it is given.
 */
export function prizeOf(
  star: Pick<GlamourStar, 'id' | 'reward_time' | 'preview_time'>,
  today: string,
): Prize {
  const eve = prizeEve(star, today);
  if (!eve) return { state: 'none' };
  return dayOf(eve) === today ? { state: 'won' } : { state: 'ahead', eve };
}
