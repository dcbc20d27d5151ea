import { type IntroduceRecord, inviteApi, type SecondIntroduceList } from '../../api/inviteApi';
import type { Id } from '../../api/types';
import { sharedRun } from '../../utils/sharedRun';
import { PagedList, RefreshState } from '../paging/PagedList';

const paging = { firstMayBeShort: true, atLeast: { [RefreshState.FirstLoad]: 1000 } };

/**
 * The people whom the signed-in member has invited to the app (`result`), and those whom one of these has
 * invited in turn (`secondResult`).
 */
export class InviteRecordRequestStore {
  readonly result = new PagedList<IntroduceRecord, { list: IntroduceRecord[]; total_rewards: number }>({
    ...paging,
    load: ({ pos, limit }) => inviteApi.getIntroduceList(pos, limit),
    keyOf: ({ introduce_id }) => introduce_id,
  });

  readonly secondResult = new PagedList<SecondIntroduceList['list'][number], SecondIntroduceList, Id>({
    ...paging,
    load: ({ pos, limit, subject }) => inviteApi.getSecondIntroduceList(subject, pos, limit),
  });

  /** The diamonds earned by inviting people; `undefined` before the first page has come. */
  get totalRewards(): number | undefined {
    return this.result.head?.total_rewards;
  }

  get secondTotals(): Partial<Pick<SecondIntroduceList, 'rewards' | 'total_rewards'>> {
    return this.secondResult.head ?? {};
  }

  getInviteRecordRequestList = (state: RefreshState): Promise<void> => this.result.load(state);

  /**
   * Called when somebody has confirmed or denied that the member invited them. The event lacks the details,
   * so the list is loaded again.
   */
  readonly updateInviteRecord = sharedRun(() => this.getInviteRecordRequestList(RefreshState.FirstLoad));
}
