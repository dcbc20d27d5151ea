/** Dates as the current language writes them. */
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { hourMinute } from './clock';
import { observeTime } from './serviceTime';

const day = 24 * 60 * 60 * 1000;
const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'] as const;

const weekday = (date: Date) => translate(weekdays[date.getDay()]);
const midnight = (date: Date | number) => new Date(date).setHours(0, 0, 0, 0);

/** The name of the month: "3月", "Mar". */
export const monthName = (date: Date): string => translate(`partyMonth${date.getMonth() + 1}` as TextKey);

const monthDay = (date: Date) =>
  inChinese()
    ? `${date.getMonth() + 1}${translate('month')}${date.getDate()}${translate('day')}`
    : `${monthName(date)} ${date.getDate()}`;

const withYear = (date: Date) =>
  inChinese()
    ? `${date.getFullYear()}${translate('year')}${monthDay(date)}`
    : `${monthDay(date)}, ${date.getFullYear()}`;

/**
 * The days from `date` until today, also when the app stays open past midnight. Rounded, because a day may
 * have 23 or 25 hours.
 */
const daysSince = (date: Date) => Math.round((observeTime(midnight) - midnight(date)) / day);

function dayLabel(date: Date): string {
  const daysAgo = daysSince(date);
  if (daysAgo === 0) return '';
  if (daysAgo === 1) return translate('yesterday');
  if (daysAgo === 2) return translate('theDayBeforeYesterday');
  if (daysAgo > 2 && daysAgo < 7) return weekday(date);
  return daysAgo >= 7 && daysAgo <= 365 ? monthDay(date) : withYear(date);
}

/** The time label of a message: the older, the more of the date. */
export function chatTimeShowPipe(ms: number): string {
  const date = new Date(ms);
  return `${dayLabel(date)} ${hourMinute(date)}`.trimStart();
}

/** When a party begins: "3月5日星期三9:05", "Mar 5, Wed 9:05". */
export function partyStartTimeShowPipe(seconds: number): string {
  const date = new Date(seconds * 1000);
  return inChinese()
    ? `${monthDay(date)}${weekday(date)}${hourMinute(date)}`
    : `${monthDay(date)}, ${weekday(date)} ${hourMinute(date)}`;
}

/** "9:05" for a time of today, otherwise only the day: "Yesterday", "Mar 5". */
export function timeShowPipe(seconds: number): string {
  const date = new Date(seconds * 1000);
  return dayLabel(date) || hourMinute(date);
}

/** When somebody commented or liked: "9:07", "Yesterday 21:30", "Mar 5 9:07". */
export function worldWallMsgCenterTimeshowPipe(seconds: number): string {
  const date = new Date(seconds * 1000);
  const label =
    ['', translate('yesterday'), translate('theDayBeforeYesterday')][daysSince(date)] ?? monthDay(date);
  return `${label} ${hourMinute(date)}`.trimStart();
}

/** The age of a post: "5 mins ago", "Yesterday", "2 years ago". */
export const worldWallItemTimeshowPipe = (seconds: number): string =>
  observeTime((now) => age(Math.floor((now - seconds * 1000) / 60_000)));

function age(minutes: number): string {
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  const years = Math.floor(days / 365);
  if (minutes < 2) return translate('1MinsAgo').trim();
  if (minutes < 60) return minutes + translate('MinsAgo');
  if (years) return years + translate(years === 1 ? 'oneYearAgo' : 'YearsAgo');
  if (days > 2) return days + translate('DaysAgo');
  if (days) return translate(days === 1 ? 'yesterday' : 'theDayBeforeYesterday');
  return hours + translate(hours === 1 ? 'oneHrAgo' : 'newHrsAgo');
}
