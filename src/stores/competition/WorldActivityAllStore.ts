import { competitionApi } from '../../api/competitionApi';
import type { Id, Page } from '../../api/types';
import { sameId } from '../../core/sameId';
import type { CompetitionEntry } from '../../models/competition';
import { PagedList, type RefreshState } from '../paging/PagedList';

/** Every entry of a competition. */
export class WorldActivityAllStore {
  readonly result = new PagedList<CompetitionEntry, Page<CompetitionEntry>, Id>({
    load: ({ pos, limit, subject }) => competitionApi.getCompetitionSubmitionList(subject, pos, limit),
    keyOf: ({ submit_id }) => submit_id,
  });

  getCompetitionSubList = (state: RefreshState, competition: Id): Promise<void> =>
    this.result.loadFor(competition, state);

  updateThisDiamonds = (submitId: Id, likes: number): void =>
    this.result.update((entry) =>
      sameId(entry.submit_id, submitId) ? { ...entry, like_num: entry.like_num + likes } : entry,
    );
}
