import { action, makeObservable, observableRef } from 'mobx';
import { type AnimalsGameDailyModel, animalsGameApi, type BetRecord } from '../../api/animalsGameApi';
import type { Id } from '../../api/types';
import { PagedList, type RefreshState } from '../paging/PagedList';

/** One draw's result, and the member's bets on it. */
export class AnimalGameDailyStore {
  response: AnimalsGameDailyModel | undefined = undefined;
  private id: Id = '';

  readonly bets = new PagedList<BetRecord, AnimalsGameDailyModel>({
    limit: 20,
    load: ({ pos, limit }) => animalsGameApi.getGuessDaily(pos, limit, this.id),
    rows: ({ betsrecord }) => betsrecord.list,
    onPage: (response, { first }) => {
      if (first) this.response = response;
    },
  });

  constructor() {
    makeObservable(this, { response: observableRef, clear: action });
  }

  getAnimalDailyList(state: RefreshState, id: Id): Promise<void> {
    this.id = id;
    return this.bets.load(state);
  }

  clear(): void {
    this.bets.clear();
    this.response = undefined;
  }
}
