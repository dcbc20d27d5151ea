import { type IntroduceRecord, inviteApi, type SecondIntroduceList } from '../../api/inviteApi';
import type { Id } from '../../api/types';
import { sharedRun } from '../../utils/sharedRun';
import { PagedList, RefreshState } from '../paging/PagedList';

const paging = { firstMayBeShort: true, atLeast: { [RefreshState.FirstLoad]: 1000 } };

/** Members whom the signed-in one introduced (`result`), and those whom one of these did (`secondResult`). */
export class InviteRecordRequestStore {
  readonly result = new PagedList<IntroduceRecord, { list: IntroduceRecord[]; total_rewards: number }>({
    ...paging,
    load: ({ pos, limit }) => inviteApi.getIntroduceList(pos, limit),
  });

  readonly secondResult = new PagedList<SecondIntroduceList['list'][number], SecondIntroduceList, Id>({
    ...paging,
    load: ({ pos, limit, subject }) => inviteApi.getSecondIntroduceList(subject, pos, limit),
  });

  /** The diamonds earned by introducing members; `undefined` before the first page has come. */
  get totalRewards(): number | undefined {
    return this.result.head?.total_rewards;
  }

  get secondTotals(): Partial<Pick<SecondIntroduceList, 'rewards' | 'total_rewards'>> {
    return this.secondResult.head ?? {};
  }

  getInviteRecordRequestList = (state: RefreshState): Promise<void> => this.result.load(state);

  /** Called when somebody answered an introduction. The event tells too little: the list is loaded again. */
  readonly updateInviteRecord = sharedRun(() => this.getInviteRecordRequestList(RefreshState.FirstLoad));
}
