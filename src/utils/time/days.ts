import { twoDigits } from './clock';

/** A day in the service's format: "2024-05-13". */
export function dayOf(time: Date | number): string {
  const date = new Date(time);
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}

export const isLegal = (text = ''): boolean => /^\d{4}-\d{1,2}-\d{1,2}$/.test(text);

function dateOf(text: string): Date {
  const [year, month, day] = isLegal(text) ? text.split('-').map(Number) : [Number.NaN];
  return new Date(year, month - 1, day);
}

/** Compares two days: -1 if the first is earlier, 0 if they are equal, 1 if it is later or not a date. */
export function tab(one: string, other: string): -1 | 0 | 1 {
  const apart = dateOf(one).getTime() - dateOf(other).getTime();
  if (apart === 0) return 0;
  return apart < 0 ? -1 : 1;
}

export function dayBefore(text: string): Date {
  const date = dateOf(text);
  date.setDate(date.getDate() - 1);
  return date;
}
