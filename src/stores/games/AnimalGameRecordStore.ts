import { animalsGameApi, type BetRecord, type BetsReply } from '../../api/animalsGameApi';
import { observed } from '../../core/observed';
import { PagedList, type RefreshState } from '../paging/PagedList';

/** The member's bets on the coming draw. */
export class AnimalGameRecordStore {
  costMoney: number | undefined = undefined;
  /** The coming draw's date, as the service writes it. */
  time = '';
  /** The service's time in its latest response, in milliseconds; 0 before the first one. */
  apiTime = 0;
  /** The date of the draw that the page was opened for. */
  currentPageTime = '';

  readonly bets = new PagedList<BetRecord, BetsReply & { apiServerTime?: string | null }>({
    limit: 20,
    load: ({ pos, limit }) => animalsGameApi.getGameRecords({ pos, limit }),
    onPage: ({ money, handicap, apiServerTime }) => {
      this.currentPageTime ||= handicap.add_time;
      this.time = handicap.add_time;
      this.costMoney = money;
      this.apiTime = Number(apiServerTime) || Date.now();
    },
  });

  constructor() {
    observed(this, 'clear');
  }

  getGameRecordList = (state: RefreshState): Promise<void> => this.bets.load(state);

  clear(): void {
    this.bets.clear();
    Object.assign(this, { costMoney: undefined, time: '', apiTime: 0, currentPageTime: '' });
  }
}
