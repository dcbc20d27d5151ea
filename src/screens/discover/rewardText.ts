import type { GlamourStar } from '../../api/glamourStartApi';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { todayOf } from '../../utils/glamourPrize';
import { dayBefore, isLegal } from '../../utils/time/days';
import { TimeUtils } from '../../utils/time/TimeUtils';

type Entry = Pick<GlamourStar, 'reward_time'> & { apiServerTime?: string | null };

/** When the next glamour prize is announced: the evening before it is given. Nothing on the day itself. */
export function rewardText(star: Entry | undefined): string {
  if (!star || !isLegal(star.reward_time)) return '';
  if (star.reward_time === todayOf(star)) return '';
  return format(translate('giftAnnounce'), { date: TimeUtils.formatMMDD(dayBefore(star.reward_time)) });
}
