import { action, makeObservable, observable, observableRef } from 'mobx';
import { type IntroduceRecord, inviteApi } from '../../api/inviteApi';

const pageSize = 10;

/** The members whom this one introduced. Further pages, and whom those introduced in turn, are not built yet. */
export class InviteRecordRequestStore {
  list: IntroduceRecord[] = [];
  /** Diamonds earned in all; none before the first page has come. */
  totalRewards: number | undefined = undefined;

  constructor() {
    makeObservable<this, 'show'>(this, { list: observableRef, totalRewards: observable, show: action });
  }

  private show(list: IntroduceRecord[], totalRewards: number): void {
    this.list = list;
    this.totalRewards = totalRewards;
  }

  /** Somebody answered an introduction. The event tells too little, so the first page is loaded again. */
  async updateInviteRecord(_event?: unknown): Promise<void> {
    const answer = await inviteApi.getIntroduceList(0, pageSize).catch(() => undefined); // the list stays
    if (answer) this.show(answer.list, answer.total_rewards);
  }
}
