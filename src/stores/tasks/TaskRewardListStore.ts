import { personalTaskApi } from '../../api/personalTaskApi';
import type { PersonalTaskReward } from '../../models/personalTask';
import { PagedList } from '../paging/PagedList';
import { sinceFirstPage } from '../paging/sinceFirstPage';

/** Who was rewarded for what, lately. */
export class TaskRewardListStore {
  readonly rewards = new PagedList<PersonalTaskReward>({
    limit: 20,
    load: sinceFirstPage(personalTaskApi.getRewardList),
  });
}
