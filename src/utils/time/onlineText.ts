import { isYes } from '../../core/enums';
import { inChinese, translate } from '../../i18n/translate';
import { TimeUtils } from './TimeUtils';

interface Presence {
  /** 1 online, 2 offline since `offline_at`. */
  flag_online?: number;
  /** -1 if the member hides whether and when she was online. */
  flag_invisible?: number;
  offline_at?: string;
}

/** Whether a member is online, or when that was last: "5 minutes ago", "3小时前在线". Empty after a day. */
export function onlineText({ flag_online, flag_invisible, offline_at }: Presence): string {
  if (flag_invisible === -1) return translate('invisableText');
  if (isYes(flag_online)) return translate('online');
  const ago = flag_online === 2 && TimeUtils.getTimeDiffDesp(TimeUtils.getDateFromServeString(offline_at));
  if (!ago) return '';
  if (inChinese()) return ago + translate('AgoOnline');
  const count = Number.parseInt(ago, 10);
  const unit = ago.endsWith('分钟') ? 'minute' : 'hour';
  return `${count} ${unit}${count === 1 ? '' : 's'} ago`;
}
