import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import type { CompetitionEntry } from '../../models/competition';
import { sameId } from '../../utils/sameId';
import { PagedList, type RefreshState } from '../paging/PagedList';

/** Every entry of a competition. */
export class WorldActivityAllStore {
  private competition: Id = '';

  readonly result = new PagedList<CompetitionEntry>({
    load: ({ pos, limit }) => competitionApi.getCompetitionSubmitionList(this.competition, pos, limit),
    keyOf: ({ submit_id }) => submit_id,
  });

  getCompetitionSubList(state: RefreshState, competition: Id): Promise<void> {
    if (!sameId(competition, this.competition)) this.result.clear();
    this.competition = competition;
    return this.result.load(state);
  }

  updateThisDiamonds = (submitId: Id, likes: number): void =>
    this.result.update((entry) =>
      sameId(entry.submit_id, submitId) ? { ...entry, like_num: entry.like_num + likes } : entry,
    );
}
