import { type AnimalsGameDailyModel, animalsGameApi, type BetRecord } from '../../api/animalsGameApi';
import type { Id } from '../../api/types';
import { PagedList } from '../paging/PagedList';

/** The result of one draw of the animal game, and the member's bets on that draw. */
export class AnimalGameDailyStore {
  readonly bets = new PagedList<BetRecord, AnimalsGameDailyModel, Id>({
    limit: 20,
    load: ({ pos, limit, subject }) => animalsGameApi.getGuessDaily(pos, limit, subject),
    rows: ({ betsrecord }) => betsrecord.list,
    firstMayBeShort: true,
  });

  get response(): AnimalsGameDailyModel | undefined {
    return this.bets.head;
  }
}
