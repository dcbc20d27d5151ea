import {
  type CreditInfo,
  type WithdrawRateInfo,
  type WithdrawRateTask,
  withdrawApi,
} from '../../api/withdrawApi';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { sleep } from '../../core/sleep';
import { RefreshState } from '../paging/PagedList';

/** A task that raises the payout for tickets. Its remaining time is a text for the screen, not a number. */
export type RateTask = Omit<WithdrawRateTask, 'rest_time'> & { rest_time: string | null };

const units = [
  [86_400, 'day', 'days', '天'],
  [3600, 'hour', 'hrs', '小时'],
  [60, 'min', 'mins', '分钟'],
] as const;

/** How much of the value of tickets, the currency that members earn, is paid out, and what raises it. */
export class WithdrawRatioStore {
  result: RateTask[] = [];
  data: Partial<WithdrawRateInfo> = {};
  competition: WithdrawRateInfo['competition'] | null = null;
  refreshState = RefreshState.Idle;

  constructor() {
    observed(this, 'apply', 'setRefreshState');
  }

  /** Whether a competition is running, so that the member can take part. */
  get activityOpen(): boolean {
    return this.competition?.status === 1;
  }

  /** By how much a low reputation reduces what the member is paid for tickets. */
  get credit_info(): CreditInfo | null {
    return this.data.credit_info ?? null;
  }

  async getWithdrawRatioList(): Promise<void> {
    this.setRefreshState(RefreshState.HeaderRefreshing);
    try {
      const [{ data }] = await Promise.all([withdrawApi.getWithdrawList(), sleep(1000)]);
      this.apply(data);
      this.setRefreshState(RefreshState.Idle);
    } catch {
      this.setRefreshState(RefreshState.Failure);
    }
  }

  /** Reloads the payout rate without a loading indicator. Resolves with false if the old one has to stay. */
  async updateWithdrawRatioList(): Promise<boolean> {
    const answer = await withdrawApi.getWithdrawList().catch(() => undefined);
    if (answer) this.apply(answer.data);
    return answer !== undefined;
  }

  getRemainingTime(seconds: number): string {
    const english = createStores().appStore.lang === 'en';
    const [length, one, many, chinese] = units.find(([unit]) => seconds >= unit) ?? units[2];
    const count = Math.max(1, Math.floor(seconds / length));
    return english ? `${count} ${count === 1 ? one : many} left` : `剩余${count}${chinese}`;
  }

  setRefreshState(state: RefreshState): void {
    this.refreshState = state;
  }

  private apply(data: WithdrawRateInfo): void {
    this.data = data;
    this.result = data.list.map(({ rest_time, ...task }) => ({
      ...task,
      rest_time: rest_time && rest_time > 0 ? this.getRemainingTime(rest_time) : null,
    }));
    const { total_withdraw_rate: withdraw_rate, base_withdraw_rate } = data;
    createStores().selfStore.updateUserInfo({ withdraw_rate, base_withdraw_rate });
    if (data.competition) this.competition = data.competition;
  }
}
