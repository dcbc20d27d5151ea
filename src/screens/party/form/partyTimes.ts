import { clamp } from '../../../components/clamp';
import { inChinese, translate } from '../../../i18n/translate';
import { monthName } from '../../../utils/time/calendar';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { daysOf, halfHourOf, nextHalfHour, slotsOf, timeOf } from '../../lifestyle/visitTimes';

/**
 * The position of the three wheels for a party's start: months from now, day of the month, half hour of the
 * day.
 */
export interface Position {
  month: number;
  day: number;
  half: number;
}

const monthsShown = 6;

/** Formats the start of a party for the form: "Mar 5, 2027 02:30PM", "2027/3/5 下午02:30", or "now". */
export function partyTimeText(seconds: number): string {
  if (seconds === 0) return translate('now');
  const date = new Date(seconds * 1000);
  const time = TimeUtils.formatHHMM(date.getHours(), date.getMinutes());
  const [year, month, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return inChinese() ? `${year}/${month}/${day} ${time}` : `${monthName(date)} ${day}, ${year} ${time}`;
}

/** Returns the valid position of the time wheels that is nearest to the given one. */
function placed(now: Date, { month, day, half }: Position): Position {
  const days = daysOf(now, month);
  const nearest = clamp(day, days[0], days.at(-1)!);
  const slots = slotsOf(now, month, nearest);
  return { month, day: nearest, half: slots.includes(half) ? half : slots[0] };
}

/**
 * Returns the party's start after one wheel was turned. While the start is "now", the wheels for day and time
 * are empty.
 */
export function turned(now: Date, seconds: number, change: Partial<Position>): number {
  const from = positionOf(now, seconds);
  if (!from && change.month === undefined) return seconds;
  return secondsAt(now, placed(now, { month: 0, day: 0, half: 0, ...from, ...change }));
}

const secondsAt = (now: Date, { month, day, half }: Position): number => timeOf(now, month, day, half) / 1000;

/**
 * Returns the position of the wheels for a time, or `undefined` if the time has passed or is too far ahead.
 */
export function positionOf(now: Date, seconds: number | undefined): Position | undefined {
  if (!seconds || seconds * 1000 < now.getTime()) return undefined;
  const first = nextHalfHour(now);
  const at = new Date(Math.max(seconds * 1000, first.getTime()));
  const month = (at.getFullYear() - first.getFullYear()) * 12 + at.getMonth() - first.getMonth();
  if (month >= monthsShown) return undefined;
  return { month, day: at.getDate(), half: halfHourOf(at) };
}

/**
 * Returns the time that the wheels show first: the chosen one if the wheels offer it, otherwise 0 for now.
 */
export const wheelStart = (seconds: number | undefined): number =>
  seconds && positionOf(new Date(TimeUtils.now()), seconds) ? seconds : 0;

export const months = Array.from({ length: monthsShown }, (_, month) => month);
