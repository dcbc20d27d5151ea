/** The service lives in UTC+8, wherever its machine stands. */
const ahead = 8 * 3600_000;

export const dayLength = 86_400_000;

/** "YYYY-MM-DD HH:mm:ss" */
export const timeText = (at: number): string =>
  new Date(at + ahead).toISOString().slice(0, 19).replace('T', ' ');

export const dayOf = (at: number): string => timeText(at).slice(0, 10);

/** Year, month from 1, day. */
export const dateOf = (at: number): number[] => dayOf(at).split('-').map(Number);

/** The month counts from 1; a day or month beyond the end runs on into the next one. */
export const momentOf = (year: number, month: number, day: number, hour = 0, minute = 0): number =>
  Date.UTC(year, month - 1, day, hour, minute) - ahead;
