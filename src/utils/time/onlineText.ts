import { inChinese, translate } from '../../i18n/translate';
import { TimeUtils } from './TimeUtils';

interface Presence {
  /** 1 online, 2 offline since `offline_at`. */
  flag_online?: number | string;
  offline_at?: string;
}

/** "Online", "5 minutes ago", "3小时前在线"; nothing after a day. */
export function onlineText({ flag_online, offline_at }: Presence): string | undefined {
  if (Number(flag_online) === 1) return translate('online');
  if (Number(flag_online) !== 2) return undefined;
  const ago = TimeUtils.getTimeDiffDesp(TimeUtils.getDateFromServeString(offline_at));
  if (!ago || inChinese()) return ago && `${ago}前在线`;
  const count = Number.parseInt(ago, 10);
  const unit = ago.endsWith('分钟') ? 'minute' : 'hour';
  return `${count} ${unit}${count === 1 ? '' : 's'} ago`;
}
