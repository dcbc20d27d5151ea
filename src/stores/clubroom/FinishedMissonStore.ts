import type { Id, Page } from '../../api/types';
import { type FinishedMission, userApi } from '../../api/userApi';
import { Flag } from '../../core/enums';
import { observed } from '../../core/observed';
import { PagedList } from '../paging/PagedList';

/** What one member has done for the daily tasks of clubs. */
export class FinishedMissonStore {
  readonly missions = new PagedList<FinishedMission, Page<FinishedMission>, string>({
    limit: 20,
    load: ({ pos, limit, subject }) => userApi.getFinishedMissonList({ pos, limit, user_id: subject }),
    keyOf: ({ id }) => id,
  });
  /** Whether the member pays for likes without being asked again. Forgotten when the app ends. */
  confirmNotShowAgain = false;

  constructor() {
    observed(this, 'setConfirmNotShowAgain');
  }

  setConfirmNotShowAgain(flag: boolean): void {
    this.confirmNotShowAgain = flag;
  }

  /** Adds the signed-in member's like to a finished task. `likes` is the new total, if it is known. */
  addLike(id: Id, likes?: number): void {
    this.missions.update((mission) =>
      mission.id === id
        ? { ...mission, thumbs_status: Flag.yes, thumbsnum: likes ?? mission.thumbsnum + 1 }
        : mission,
    );
  }
}
