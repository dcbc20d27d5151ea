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

  /** Adds the member's likes to an entry, then moves it to its new place, and those that it has overtaken down. */
  updateThisDiamonds = async (submitId: Id, likes: number): Promise<void> => {
    const isLiked = (entry: CompetitionEntry) => sameId(entry.submit_id, submitId);
    this.result.update((entry) => (isLiked(entry) ? { ...entry, like_num: entry.like_num + likes } : entry));
    const answer = await competitionApi.getSingleCompUserInfo(submitId, 'info', 0, 1).catch(() => undefined);
    const before = this.result.list.find(isLiked)?.ranking;
    if (!answer || !before) return;
    const { ranking } = answer.info;
    this.result.update((entry) => {
      if (isLiked(entry)) return { ...entry, ranking };
      const isOvertaken = entry.ranking >= ranking && entry.ranking < before;
      return isOvertaken ? { ...entry, ranking: entry.ranking + 1 } : entry;
    });
  };
}
