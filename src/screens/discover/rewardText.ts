import type { GlamourStar } from '../../api/glamourStartApi';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { dayBefore, isLegal, tab } from '../../utils/time/days';
import { serviceToday } from '../../utils/time/serviceTime';
import { TimeUtils } from '../../utils/time/TimeUtils';

/**
 * Returns when the next glamour prize is announced: on the evening before it is given. From the day on which
 * it is given, returns an empty text.
 */
export function rewardText(star: Pick<GlamourStar, 'reward_time'> | undefined): string {
  if (!star || !isLegal(star.reward_time) || tab(star.reward_time, serviceToday()) <= 0) return '';
  return format(translate('giftAnnounce'), { date: TimeUtils.formatMMDD(dayBefore(star.reward_time)) });
}
