/** The service's days begin at midnight in UTC+8, in whatever time zone it runs. */
const ahead = 8 * 3600_000;

export const dayLength = 86_400_000;

/** "YYYY-MM-DD HH:mm:ss" */
export const timeText = (at: number): string =>
  new Date(at + ahead).toISOString().slice(0, 19).replace('T', ' ');

export const dayOf = (at: number): string => timeText(at).slice(0, 10);

/** Returns year, month (1 to 12) and day. */
export const dateOf = (at: number): number[] => dayOf(at).split('-').map(Number);

/** Returns a time in milliseconds. `month` is 1 to 12; the 32nd of January is the 1st of February. */
export const momentOf = (year: number, month: number, day: number, hour = 0, minute = 0): number =>
  Date.UTC(year, month - 1, day, hour, minute) - ahead;
