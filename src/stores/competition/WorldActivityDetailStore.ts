import { action, makeObservable, observableRef } from 'mobx';
import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { Flag } from '../../core/enums';
import type { CompetitionEntry, CompetitionLikerRow } from '../../models/competition';
import { sameId } from '../../utils/sameId';
import { PagedList } from '../paging/PagedList';

type Answer = Awaited<ReturnType<typeof competitionApi.getSingleCompUserInfo>>;

/** One entry, and who likes it. */
export class WorldActivityDetailStore {
  activityDetail: CompetitionEntry | null = null;
  private submitId: Id = '';

  readonly result = new PagedList<CompetitionLikerRow, Answer>({
    load: ({ pos, limit }) =>
      competitionApi.getSingleCompUserInfo(this.submitId, 'info,like_ranking', pos, limit),
    rows: ({ like_ranking }) => like_ranking.list,
    onPage: ({ info }) => {
      this.activityDetail = info;
    },
  });

  constructor() {
    makeObservable(this, { activityDetail: observableRef, open: action, updateThisDiamonds: action });
  }

  open(submitId: Id): void {
    this.activityDetail = null;
    this.result.clear();
    this.submitId = submitId;
    this.result.load();
  }

  /** Another entry may have been looked at on top of this one. */
  comeBackTo(submitId: Id): void {
    if (!sameId(submitId, this.submitId)) this.open(submitId);
  }

  updateThisDiamonds = (submitId: Id, likes: number): void => {
    const entry = this.activityDetail;
    if (entry && sameId(entry.submit_id, submitId))
      this.activityDetail = { ...entry, like_num: entry.like_num + likes };
  };

  setHidden(userId: string): void {
    this.result.update((row) => (sameId(row.user.id, userId) ? { ...row, mask_flag: Flag.yes } : row));
  }
}
