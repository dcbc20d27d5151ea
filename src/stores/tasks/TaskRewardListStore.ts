import { personalTaskApi } from '../../api/personalTaskApi';
import type { PersonalTaskReward } from '../../models/personalTask';
import { PagedList } from '../paging/PagedList';

/** The latest rewards for tasks, of all members. */
export class TaskRewardListStore {
  readonly rewards = new PagedList<PersonalTaskReward>({
    limit: 20,
    load: ({ pos, limit, since }) => personalTaskApi.getRewardList(pos, limit, since && since / 1000),
  });
}
