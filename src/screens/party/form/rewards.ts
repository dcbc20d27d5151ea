import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';

export const fixedRewards = [1000, 3000, 5000, 10_000];

const [least, most] = [1000, 1_000_000];

/**
 * Returns why a reward is refused, or `undefined` if it is valid. The reward of a published party can't be
 * reduced.
 */
export function rewardError(text: string, current: number): string | undefined {
  const amount = Number(text);
  if (Number.isNaN(amount)) return translate('enterTheCorrectAmount');
  if (amount < least) return format(translate('partyDiamondLessThan'), { num: least });
  if (amount > most) return format(translate('partyDiamondMoreThan'), { num: most });
  return amount < current ? translate('partyDiamondOnlyBeIncreased') : undefined;
}
