import { inChinese } from '../../i18n/translate';

export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "9:05": hours without a leading zero. */
export const hourMinute = (date: Date): string => `${date.getHours()}:${twoDigits(date.getMinutes())}`;

/**
 * The one twelve-hour clock of the app, for texts and for the wheels on which a time is chosen. Noon is
 * 12:00 PM and 下午12:00; midnight, with which its day begins, is 12:00 AM and 上午00:00.
 */
export function twelveHour(
  hour: number,
  chinese = inChinese(),
): { hour: number; period: 'forenoon' | 'afternoon' } {
  const period = hour < 12 ? 'forenoon' : 'afternoon';
  return { hour: chinese && hour === 0 ? 0 : hour % 12 || 12, period };
}
