import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { twoDigits } from './clock';
import { dateTimeText } from './dateTimeText';
import { fromServiceText, serviceDay, serviceNow } from './serviceTime';

/** " (14:00 your time)" for "12:00" at the service, if the phone is in another time zone; otherwise empty. */
export function ownTime(time: string): string {
  const date = fromServiceText(`${serviceDay(serviceNow())} ${time}:00`)!;
  const own = [date.getHours(), date.getMinutes()].map(twoDigits).join(':');
  return own === time ? '' : format(translate('yourTime'), own);
}

/** Inserts `ownTime` behind the last time of day in a text. */
export const withOwnTime = (text: string): string =>
  text.replace(/\d\d:\d\d(?!.*\d\d:\d\d)/s, (time) => time + ownTime(time));

/** "2026-12-31 14:22:05" at the service, as the reader's own clock showed it. */
export function ownMoment(text: string): string {
  const time = fromServiceText(text)?.getTime();
  return time ? dateTimeText(time) : text;
}
