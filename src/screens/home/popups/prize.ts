import type { GlamourStar } from '../../../api/glamourStartApi';
import { prizeEve } from '../../../utils/glamourPrize';
import { dayOf } from '../../../utils/time/days';

type Prize =
  | { state: 'none' }
  /** The winner will be announced on the evening of `eve`. */
  | { state: 'ahead'; eve: Date }
  /** The winner is announced this evening. Until then, the popup names the current leader as the winner. */
  | { state: 'won' };

/**
 * Returns the state of the glamour prize: "none" before `preview_time`, and again from the day on which the
 * prize is given.
 */
export function prizeOf(
  star: Pick<GlamourStar, 'id' | 'reward_time' | 'preview_time'>,
  today: string,
): Prize {
  const eve = prizeEve(star, today);
  if (!eve) return { state: 'none' };
  return dayOf(eve) === today ? { state: 'won' } : { state: 'ahead', eve };
}
