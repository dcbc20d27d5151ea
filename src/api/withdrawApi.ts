import type { Flag } from '../core/enums';
import type { CompetitionInfo } from '../models/competition';
import { BaseApi } from './BaseApi';
import type { Id } from './types';

export interface AlipayBody {
  alipay_account: string;
  true_name: string;
  /** The name on the bank card of an Alipay account that was opened with a passport. */
  bind_alipay_account_name?: string;
  bind_alipay_account_file_id?: string;
}

/** A task that raises the percentage of their credit, which gifts bring, that members are paid out. */
export interface WithdrawRateTask {
  id: Id;
  name: string;
  description: string;
  /** Added to the payout percentage each time the member does the task, but no more than `max` times. */
  addition: number;
  max?: number;
  done_num: number;
  /** What the task adds to the payout percentage at present. */
  real_addition: number;
  /** The seconds that are left for the task. */
  rest_time?: number | null;
}

export interface CreditInfo {
  credit: number;
  credit_decrease: number;
  credit_withdraw_rate_decrease: number;
}

export interface WithdrawRateInfo {
  total_withdraw_rate: number;
  base_withdraw_rate: number;
  list: WithdrawRateTask[];
  credit_info?: CreditInfo | null;
  competition?: Pick<CompetitionInfo, 'id' | 'status' | 'my_submit_status'> & { submit_id?: Id };
}

export interface WithdrawRecord {
  ticket: number;
  money: number;
  /** 1 while the withdrawal is under way, 2 when it is finished. */
  status: number;
  result: 'paid' | 'fail';
  /** Milliseconds. */
  created_at: number;
}

export interface WithdrawUser {
  /** The total of all withdrawals so far, in yuan. */
  withdraw_money: number;
  true_name: string;
  alipay_account: string;
  /** 1 when the identity has been verified. */
  flag_identity: Flag;
  max_withdraw_ratio: number;
}

class WithdrawApi extends BaseApi {
  bindAlipayAccount = (body: AlipayBody) => this.put('/withdraw/binding', 'caller checks', body);

  withdraw = (ticket: number) =>
    this.post<{ remain_ticket: number }>('/withdraw', 'caller checks', { ticket });

  getTakeMoneyList = (pos: number, limit: number) =>
    this.get<{ list: WithdrawRecord[]; total_withdraw_ticket: number }>('/withdraw/records', { pos, limit });

  getWithdrawList = () => this.get<{ data: WithdrawRateInfo }>('/users/withdraw');

  getWithdrawUserBaseInfo = () => this.get<WithdrawUser>('/withdraw/user_info');

  /**
   * Returns the text of a popup that promises a higher payout rate for an invitation. `status` is 1 if the
   * app should show it.
   */
  getInviteBoyAddition = () =>
    this.get<{ status: Flag; title: string; description: string; button: string }>(
      '/withdraw/inviteboyaddition',
    );

  informShareHongbaoSuccessfully = () => this.post('/clubs/share_packet_notify', 'idempotent');

  wxPraiseTask = () =>
    this.post<{ receive_packet_money: number; share_url: string }>('/collector/task', 'idempotent');
}

export const withdrawApi = new WithdrawApi();
