import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { Flag } from '../../core/enums';
import { sameId } from '../../core/sameId';
import type { CompetitionEntry, CompetitionLikerRow } from '../../models/competition';
import { PagedList } from '../paging/PagedList';

type Answer = Awaited<ReturnType<typeof competitionApi.getSingleCompUserInfo>>;

/** One entry of a competition, and the members who like it. */
export class WorldActivityDetailStore {
  readonly result = new PagedList<CompetitionLikerRow, Answer, Id>({
    load: ({ pos, limit, subject }) =>
      competitionApi.getSingleCompUserInfo(subject, 'info,like_ranking', pos, limit),
    rows: ({ like_ranking }) => like_ranking.list,
  });

  get activityDetail(): CompetitionEntry | null {
    return this.result.head?.info ?? null;
  }

  /** Adds the member's likes to the entry's total at once, and reloads the list of members who like it. */
  updateThisDiamonds = (submitId: Id, likes: number): void => {
    if (!sameId(this.activityDetail?.submit_id, submitId)) return;
    this.result.changeHead(({ info, ...answer }) => ({
      ...answer,
      info: { ...info, like_num: info.like_num + likes },
    }));
    this.result.load();
  };

  setHidden(userId: string): void {
    this.result.update((row) => (sameId(row.user.id, userId) ? { ...row, mask_flag: Flag.yes } : row));
  }
}
