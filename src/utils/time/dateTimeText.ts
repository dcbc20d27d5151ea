import { twoDigits } from './clock';
import { dayOf } from './days';

/** Local time as "YYYY-MM-DD HH:mm:ss". */
export function dateTimeText(ms: number): string {
  const date = new Date(ms);
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':');
  return `${dayOf(date)} ${time}`;
}
