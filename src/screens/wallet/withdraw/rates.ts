import type { WithdrawRateInfo } from '../../../api/withdrawApi';
import { translate } from '../../../i18n/translate';
import type { RateTask } from '../../../stores/wallet/WithdrawRatioStore';
import { toCents } from '../../../utils/money';

type Rates = Partial<WithdrawRateInfo>;

/** Returns the money that `rate` percent yield, if `total` percent yield `money`. */
export const shareOf = (money: number, total: number, rate: number): number =>
  total ? toCents((money / (total / 100)) * (rate / 100)) : 0;

const whole = ({ max, addition }: RateTask) => (max || 1) * addition;

/** Returns the payout rate after all tasks are done. */
export const withAllTasks = ({ base_withdraw_rate = 0 }: Rates, tasks: RateTask[]): number =>
  tasks.reduce((sum, task) => sum + whole(task), base_withdraw_rate);

interface Part {
  name: string;
  rate: number;
  /** True if this part lowers the payout rate. */
  less?: boolean;
}

/** Returns the parts of which the member's payout rate is made. */
export function rateParts(
  { base_withdraw_rate: base, credit_info: credit }: Rates,
  tasks: RateTask[],
): Part[] {
  const parts: Part[] = tasks
    .filter(({ real_addition }) => real_addition !== 0)
    .map(({ name, real_addition: rate }) => ({ name, rate }));
  if (base) parts.unshift({ name: translate('baseWithdrawRatio'), rate: base });
  if (credit)
    parts.push({
      name: translate('decreaseReputationScoreTitle'),
      rate: credit.credit_withdraw_rate_decrease,
      less: true,
    });
  return parts;
}

/** Returns the open tasks with the payout rate that each would add. */
export const openTasks = (tasks: RateTask[]): { id: RateTask['id']; name: string; rate: number }[] =>
  tasks
    .map(({ id, name, max, done_num, addition }) => ({ id, name, rate: ((max || 1) - done_num) * addition }))
    .filter(({ rate }) => rate > 0);
