import { dateFormat } from '../../utils/time/dateFormat';
import { clamp } from '../clamp';

/** The youngest members turn seventeen this year. */
const YOUNGEST = 17;
const OLDEST_YEAR = 1960;

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

/**
 * Returns the values of the wheels for year, month and day, and those selected for `date`. A year that the
 * wheel doesn't have becomes the nearest one.
 */
export function wheelsOf(date: Date, now = new Date()) {
  const newest = now.getFullYear() - YOUNGEST;
  const years = Array.from({ length: newest - OLDEST_YEAR + 1 }, (_, index) => newest - index);
  const year = clamp(date.getFullYear(), OLDEST_YEAR, newest);
  const month = date.getMonth() + 1;
  return {
    years,
    months: upTo(12),
    days: upTo(dateFormat.getMonthMaxDays(year, month)),
    year,
    month,
    day: date.getDate(),
  };
}

/** Returns the date after a wheel has turned. A day that the month doesn't have becomes the month's last. */
export function turned(
  date: Date,
  change: { year?: number; month?: number; day?: number },
  now = new Date(),
): Date {
  const { year, month, day } = { ...wheelsOf(date, now), ...change };
  const next = new Date(date);
  next.setFullYear(year, month - 1, Math.min(day, dateFormat.getMonthMaxDays(year, month)));
  return next;
}
