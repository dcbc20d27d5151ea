export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "9:05": hours without a leading zero. */
export const hourMinute = (date: Date): string => `${date.getHours()}:${twoDigits(date.getMinutes())}`;

/**
 * The one twelve-hour clock of the app, for texts and for the wheels on which a time is chosen. Noon is 12:00 PM
 * and midnight 12:00 AM of the day that it begins; the minutes that follow them count from 0:01.
 */
export function twelveHour(hour: number, minute: number): { hour: number; period: 'forenoon' | 'afternoon' } {
  return {
    hour: hour % 12 || (minute === 0 ? 12 : 0),
    period: hour < 12 ? 'forenoon' : 'afternoon',
  };
}
