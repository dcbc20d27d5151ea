import { inChinese, translate } from '../../i18n/translate';
import type { UserInfo } from '../../models/user';
import { TimeUtils } from '../../utils/time/TimeUtils';

const units: [chinese: string, english: string][] = [
  ['分钟', 'minute'],
  ['小时', 'hour'],
];

/** "1 minute ago", "2小时前在线". */
function since(offlineAt: string | undefined): string {
  const time = TimeUtils.getTimeDiffDesp(TimeUtils.getDateFromServeString(offlineAt));
  if (!time) return '';
  if (inChinese()) return time + translate('AgoOnline');
  const number = Number.parseInt(time, 10);
  const unit = units.find(([chinese]) => time.endsWith(chinese))?.[1];
  return `${number} ${unit}${number > 1 ? 's' : ''} ago`;
}

/** Whether somebody is here, or for how long not; nothing after a day. */
export function onlineText({ flag_online, flag_invisible, offline_at }: UserInfo): string {
  if (Number(flag_invisible) === -1) return translate('invisableText');
  if (Number(flag_online) === 1) return translate('online');
  return Number(flag_online) === 2 ? since(offline_at) : '';
}
