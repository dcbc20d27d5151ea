import { translate } from '../../i18n/translate';
import { twelveHour, twoDigits } from '../../utils/time/clock';

/**
 * Returns the next half hour, with which the wheels for a visit begin. Shortly before midnight that is on the
 * next day.
 */
export function nextHalfHour(now: Date): Date {
  const next = new Date(now);
  next.setMinutes(now.getMinutes() < 30 ? 30 : 60, 0, 0);
  return next;
}

const halfHours = Array.from({ length: 48 }, (_, half) => half);
export const halfHourOf = (date: Date): number => date.getHours() * 2 + (date.getMinutes() < 30 ? 0 : 1);

function startOf(now: Date, months: number, day = 1, half = 0): Date {
  const first = nextHalfHour(now);
  return new Date(first.getFullYear(), first.getMonth() + months, day, 0, half * 30);
}

/** Returns the days of a month on which a visit is still possible. */
export function daysOf(now: Date, month: number): number[] {
  const last = startOf(now, month + 1, 0).getDate();
  const first = month ? 1 : nextHalfHour(now).getDate();
  return Array.from({ length: last - first + 1 }, (_, day) => first + day);
}

/** Returns the half hours of a day at which a visit is still possible, counted from the day's beginning. */
export function slotsOf(now: Date, month: number, day: number): number[] {
  const first = nextHalfHour(now);
  if (month || day !== first.getDate()) return halfHours;
  return halfHours.slice(halfHourOf(first));
}

/** Returns the half hour that contains `time`, or the next possible one if that has passed. */
export function visitAt(now: Date, time: number): Date {
  const visit = new Date(time);
  visit.setMinutes(visit.getMinutes() < 30 ? 0 : 30, 0, 0);
  const first = nextHalfHour(now);
  return visit < first ? first : visit;
}

/** Returns the positions of the three wheels for a visit. */
export function placesOf(now: Date, visit: Date): { month: number; day: number; slot: number } {
  const first = nextHalfHour(now);
  const month = (visit.getFullYear() - first.getFullYear()) * 12 + visit.getMonth() - first.getMonth();
  return {
    month,
    day: daysOf(now, month).indexOf(visit.getDate()),
    slot: slotsOf(now, month, visit.getDate()).indexOf(halfHourOf(visit)),
  };
}

/**
 * Returns the visit after the member has turned a wheel. If the month changes, the day wheel keeps its
 * position. If the day changes, the time is kept unless it has passed.
 */
export function turnedVisit(
  now: Date,
  time: number,
  to: { month?: number; day?: number; half?: number },
): number {
  const visit = visitAt(now, time);
  const old = placesOf(now, visit);
  const month = to.month ?? old.month;
  const days = daysOf(now, month);
  const day = days.find((one) => one === to.day) ?? days[Math.min(old.day, days.length - 1)];
  const slots = slotsOf(now, month, day);
  const half = to.half ?? halfHourOf(visit);
  return timeOf(now, month, day, Math.max(half, slots[0]));
}

/** Formats a half hour by its number in the day: 0 is "12:00 AM", 1 "12:30 AM", 24 "12:00 PM". */
export function slotText(half: number): string {
  const minute = half % 2 ? 30 : 0;
  const { hour, period } = twelveHour(Math.floor(half / 2));
  return `${hour}:${twoDigits(minute)} ${translate(period)}`;
}

/** Returns the timestamp for a local time, also correct on days on which the clocks change. */
export const timeOf = (now: Date, month: number, day: number, half: number): number =>
  startOf(now, month, day, half).getTime();

export const monthOf = (now: Date, month: number): number => startOf(now, month).getMonth() + 1;
