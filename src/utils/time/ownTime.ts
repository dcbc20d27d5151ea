import { format } from '../../i18n/format';
import { inChinese, translate } from '../../i18n/translate';
import { twoDigits } from './clock';
import { dateTimeText } from './dateTimeText';
import { formatDate } from './formatDate';
import { fromServiceText, serviceDay, serviceNow, serviceText } from './serviceTime';
import { TimeUtils } from './TimeUtils';

/** " (14:00 your time)" for "12:00" at the service, if the phone is in another time zone; otherwise empty. */
export function ownTime(time: string): string {
  const date = fromServiceText(`${serviceDay(serviceNow())} ${time}:00`)!;
  const own = [date.getHours(), date.getMinutes()].map(twoDigits).join(':');
  return own === time ? '' : format(translate('yourTime'), own);
}

/** Inserts `ownTime` behind the last time of day in a text. */
export const withOwnTime = (text: string): string =>
  text.replace(/\d\d:\d\d(?!.*\d\d:\d\d)/s, (time) => time + ownTime(time));

/** Converts a time at the service, "2026-12-31 14:22:05", to the reader's own time zone. */
export function ownMoment(text: string): string {
  const time = fromServiceText(text)?.getTime();
  return time ? dateTimeText(time) : text;
}

/**
 * " (Jan 7, 15:06 in China)" for an appointment, if the phone is in another time zone; otherwise empty.
 * Appointments are shown in the phone's own time, which is wrong for whoever is on the way to China.
 */
export function timeInChina(ms: number): string {
  if (Number.isNaN(new Date(ms).getTime())) return ''; // an odd record has no valid time
  const [there, here] = [serviceText(ms), dateTimeText(ms)];
  if (there === here) return '';
  const [day, time] = [there.slice(5, 10), there.slice(11, 16)];
  if (there.slice(0, 10) === here.slice(0, 10)) return format(translate('inChina'), time);
  const [month, date] = day.split('-').map(Number);
  return format(
    translate('inChina'),
    inChinese() ? `${month}月${date}日${time}` : `${formatDate(day)}, ${time}`,
  );
}

/** "1/07 02:06 AM (15:06 in China)": the time of a reservation. */
export const reservedTime = (ms: number): string => TimeUtils.formatPartyTime(ms) + timeInChina(ms);
