/** Dates in words: how long ago something was, and the day of a month, as the current language says them. */
import dayjs from 'dayjs';
import britishEnglish from 'dayjs/locale/en-gb';
import 'dayjs/locale/zh-cn';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import { observeTime } from './serviceTime';

dayjs.extend(relativeTime);
dayjs.extend(advancedFormat);

/** "1 minute" and "1 hour" in place of "a minute" and "an hour". */
const counted = {
  future: 'in %s',
  past: '%s ago',
  s: '1 second',
  m: '1 minute',
  mm: '%d minutes',
  h: '1 hour',
  hh: '%d hours',
  d: '1 day',
  dd: '%d days',
  M: '1 month',
  MM: '%d months',
  y: '1 year',
  yy: '%d years',
};

export function setDateLocale(lang: 'zh' | 'en'): void {
  dayjs.locale(lang === 'zh' ? 'zh-cn' : 'en-gb');
}

/** Makes English say "1 minute ago" in place of "a minute ago", until the app ends. */
export function countAges(): void {
  dayjs.locale({ ...britishEnglish, relativeTime: counted }, undefined, true);
}

/** How long ago a time was: "5 minutes ago", "5 分钟前". */
export const fromNow = (ms: number): string => observeTime((now) => dayjs(ms).from(now));

/** The day of a month: "15th", "15日". */
export const ordinalDay = (day: number): string => dayjs(new Date(2024, 0, day)).format('Do');
