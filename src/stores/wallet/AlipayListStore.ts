import { type WithdrawRecord, withdrawApi } from '../../api/withdrawApi';
import { recordList } from '../paging/recordList';

/** The member's withdrawals: tickets that were paid out as money. */
export class AlipayListStore {
  readonly records = recordList<WithdrawRecord, { list: WithdrawRecord[]; total_withdraw_ticket: number }>(
    (pos, limit) => withdrawApi.getTakeMoneyList(pos, limit),
    ({ ticket, money, created_at }) => [created_at, ticket, money],
  );

  /** The number of tickets withdrawn in all. */
  get total(): number | undefined {
    return this.records.head?.total_withdraw_ticket;
  }
}
