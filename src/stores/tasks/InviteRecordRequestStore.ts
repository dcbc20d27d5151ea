import { action, makeObservable, observable, observableRef } from 'mobx';
import { type IntroduceRecord, inviteApi, type SecondIntroduceList } from '../../api/inviteApi';
import type { Id } from '../../api/types';
import { PagedList, RefreshState } from '../paging/PagedList';

type SecondRecord = SecondIntroduceList['list'][number];
type Totals = Partial<Pick<SecondIntroduceList, 'rewards' | 'total_rewards'>>;

const paging = { firstMayBeShort: true, atLeast: { [RefreshState.FirstLoad]: 1000 } };

/** The members whom this one introduced, and whom one of those introduced in turn. */
export class InviteRecordRequestStore {
  /** Diamonds earned in all; none before the first page has come. */
  totalRewards: number | undefined = undefined;
  secondTotals: Totals = {};
  private introduceId: Id = '';

  readonly result = new PagedList<IntroduceRecord, { list: IntroduceRecord[]; total_rewards: number }>({
    ...paging,
    load: ({ pos, limit }) => inviteApi.getIntroduceList(pos, limit),
    onPage: ({ total_rewards }, { first }) => {
      if (first) this.totalRewards = total_rewards;
    },
  });

  readonly secondResult = new PagedList<SecondRecord, SecondIntroduceList>({
    ...paging,
    load: ({ pos, limit }) => inviteApi.getSecondIntroduceList(this.introduceId, pos, limit),
    onPage: ({ rewards, total_rewards }, { first }) => {
      if (first) this.secondTotals = { rewards, total_rewards };
    },
  });

  constructor() {
    makeObservable(this, {
      totalRewards: observable,
      secondTotals: observableRef,
      getSecondInviteRecordRequestList: action,
    });
  }

  getInviteRecordRequestList = (state: RefreshState): Promise<void> => this.result.load(state);

  /** The records of another friend begin with an empty page. */
  getSecondInviteRecordRequestList(state: RefreshState, introduceId: Id): Promise<void> {
    if (introduceId !== this.introduceId) {
      this.introduceId = introduceId;
      this.secondResult.clear();
      this.secondTotals = {};
    }
    return this.secondResult.load(state);
  }

  /** Somebody answered an introduction. The event tells too little, so the first page is loaded again. */
  updateInviteRecord(_event?: unknown): Promise<void> {
    return this.getInviteRecordRequestList(RefreshState.FirstLoad);
  }
}
