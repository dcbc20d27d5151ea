import { action, makeObservable, observable } from 'mobx';
import type { Page } from '../../api/types';
import { type FinishedMission, userApi } from '../../api/userApi';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { paying } from '../../services/wallet/paying';
import { PagedList, type RefreshState } from '../paging/PagedList';

/** What one member has done for the daily tasks of clubs. */
export class FinishedMissonStore {
  readonly missions = new PagedList<FinishedMission, Page<FinishedMission>, string>({
    limit: 20,
    load: ({ pos, limit, question }) => userApi.getFinishedMissonList({ pos, limit, user_id: question }),
    keyOf: ({ id }) => id,
  });
  /** Until the app ends, likes are paid without a question. */
  confirmNotShowAgain = false;

  constructor() {
    makeObservable(this, { confirmNotShowAgain: observable, setConfirmNotShowAgain: action });
  }

  setConfirmNotShowAgain(flag: boolean): void {
    this.confirmNotShowAgain = flag;
  }

  getMissonlist = (state: RefreshState, userId: string): Promise<void> => this.missions.ask(userId, state);

  async like({ id, thumbsnum: before }: FinishedMission): Promise<void> {
    const { appStore, selfStore } = createStores();
    const price = Number(appStore.backendConfig?.club_task_praise_diamond);
    const answer = await paying(price, () => userApi.likeMission({ submit_id: id }));
    if (answer) selfStore.updateDiamonds(answer.remaining_diamonds);
    const thumbsnum = answer?.thumbsnum ?? Number(before) + 1;
    this.missions.update((mission) =>
      mission.id === id ? { ...mission, thumbs_status: Flag.yes, thumbsnum } : mission,
    );
  }
}
