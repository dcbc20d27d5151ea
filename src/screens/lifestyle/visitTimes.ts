import { translate } from '../../i18n/translate';
import { twelveHour, twoDigits } from '../../utils/time/clock';

/** The next six months, in half hours. A day ends with its midnight. */
const halfHours = Array.from({ length: 48 }, (_, half) => half + 1);

const startOf = (date: Date, months: number, day = 1) =>
  new Date(date.getFullYear(), date.getMonth() + months, day);

/** The days of a month that are still to come. */
export function daysOf(now: Date, month: number): number[] {
  const last = startOf(now, month + 1, 0).getDate();
  const first = month ? 1 : now.getDate();
  return Array.from({ length: last - first + 1 }, (_, day) => first + day);
}

/** The half hours of a day that are still to come, counted from its beginning. */
export function slotsOf(now: Date, month: number, day: number): number[] {
  if (month || day !== now.getDate()) return halfHours;
  const passed = now.getHours() * 2 + (now.getMinutes() < 30 ? 0 : 1);
  return halfHours.filter((half) => half > passed);
}

/** 1 is "0:30 AM", 24 "12:00 PM". The midnight that ends a day can't be taken for the one that begins it. */
export function slotText(half: number): string {
  if (half === 48) return '24:00';
  const minute = half % 2 ? 30 : 0;
  const { hour, period } = twelveHour(Math.floor(half / 2), minute);
  return `${hour}:${twoDigits(minute)} ${translate(period)}`;
}

export const timeOf = (now: Date, month: number, day: number, half: number): number =>
  startOf(now, month, day).getTime() + half * 30 * 60_000;

export const monthOf = (now: Date, month: number): number => startOf(now, month).getMonth() + 1;
