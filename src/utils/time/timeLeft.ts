const day = 86_400_000;
/** A countdown that has at least so many days left leaves out the seconds. */
const manyDays = 3;

interface TimeLeft {
  numbers: [number, number, number];
  /** The words under the numbers, the same in both languages. */
  units?: [string, string, string];
}

/**
 * The numbers that a countdown shows for the remaining milliseconds: days, hours and minutes, or in the last
 * three days hours, minutes and seconds. With `fine`, for less than an hour: minutes, seconds and hundredths.
 */
export function timeLeft(left: number, fine = false): TimeLeft {
  const ms = Math.max(0, left);
  const [days, hours] = [Math.floor(ms / day), Math.floor(ms / 3_600_000) % 24];
  const [minutes, seconds] = [Math.floor(ms / 60_000) % 60, Math.floor(ms / 1000) % 60];
  if (fine) return { numbers: [minutes, seconds, Math.floor((ms % 1000) / 10)] };
  return days >= manyDays
    ? { numbers: [days, hours, minutes], units: ['DAY', 'HOUR', 'MIN'] }
    : { numbers: [hours + 24 * days, minutes, seconds], units: ['HOUR', 'MIN', 'SEC'] };
}

/** Converts the end of a countdown to milliseconds: the service gives some ends in seconds. */
export const endInMs = (end: number): number => (String(end).length === 10 ? end * 1000 : end);
