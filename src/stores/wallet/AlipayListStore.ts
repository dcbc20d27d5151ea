import { action, makeObservable, observable } from 'mobx';
import { type WithdrawRecord, withdrawApi } from '../../api/withdrawApi';
import { PagedList } from '../paging/PagedList';

/** What the member took out. */
export class AlipayListStore {
  /** Tickets in all. */
  total = 0;
  readonly records = new PagedList<WithdrawRecord, { list: WithdrawRecord[]; total_withdraw_ticket: number }>(
    {
      load: ({ pos, limit }) => withdrawApi.getTakeMoneyList(pos, limit),
      onPage: ({ total_withdraw_ticket }, { first }) => {
        if (first) this.setTotal(total_withdraw_ticket);
      },
    },
  );

  constructor() {
    makeObservable(this, { total: observable, setTotal: action });
  }

  setTotal(total: number): void {
    this.total = total;
  }
}
