import { dateFormat } from '../../utils/time/dateFormat';

/** The youngest member is seventeen. */
const YOUNGEST = 17;
const OLDEST_YEAR = 1960;

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

/**
 * What the three wheels offer, with the date on them. Years outside the list are shown as the nearest in it.
 */
export function wheelsOf(date: Date, now = new Date()) {
  const newest = now.getFullYear() - YOUNGEST;
  const years = Array.from({ length: newest - OLDEST_YEAR + 1 }, (_, index) => newest - index);
  const year = Math.min(newest, Math.max(OLDEST_YEAR, date.getFullYear()));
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

/** What the wheels show, with one value replaced; a day that the month hasn't got becomes its last. */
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
