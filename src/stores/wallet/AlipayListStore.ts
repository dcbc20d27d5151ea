import { type WithdrawRecord, withdrawApi } from '../../api/withdrawApi';
import { PagedList } from '../paging/PagedList';

/** What the member took out. */
export class AlipayListStore {
  readonly records = new PagedList<WithdrawRecord, { list: WithdrawRecord[]; total_withdraw_ticket: number }>(
    { load: ({ pos, limit }) => withdrawApi.getTakeMoneyList(pos, limit), firstMayBeShort: true },
  );

  /** Tickets in all. */
  get total(): number | undefined {
    return this.records.head?.total_withdraw_ticket;
  }
}
