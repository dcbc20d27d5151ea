import type { TextKey } from '../../../i18n/keys';
import { inChinese, translate } from '../../../i18n/translate';
import { twoDigits } from '../../../utils/time/clock';

const counted = (value: number, text: string, one: TextKey, many: TextKey): string[] => [
  text,
  translate(value > 1 ? many : one),
];

/** Joins the parts of a remaining time: "2 hours 05 mins remaining", or "剩余 2时05分" in Chinese. */
function remaining(pieces: string[]): string {
  return inChinese()
    ? `${translate('residual')} ${pieces.join('')}`
    : `${pieces.join(' ')} ${translate('residual')}`;
}

/** Returns the time until a club's task ends; empty when the task is over. */
export function hoursLeft(seconds: number): string {
  if (seconds <= 0) return '';
  const all = Math.round(seconds / 60);
  const [hours, minutes] = [Math.floor(all / 60), all % 60];
  return remaining([
    ...counted(hours, String(hours), 'hour233', 'hour233s'),
    ...counted(minutes, twoDigits(minutes), 'min233', 'min233s'),
  ]);
}

/** Returns the time left to answer a game; empty when the game is over. */
export function minutesLeft(left: number): string {
  if (left <= 0) return '';
  const [minutes, seconds] = [Math.floor(left / 60), left % 60];
  return remaining([
    ...counted(minutes, String(minutes), 'min233', 'min233s'),
    ...counted(seconds, twoDigits(seconds), 'sec233', 'sec233s'),
  ]);
}
