import { personalTaskApi } from '../../api/personalTaskApi';
import type { PersonalTaskSubmission } from '../../models/personalTask';
import { PagedList } from '../paging/PagedList';
import { sinceFirstPage } from '../paging/sinceFirstPage';

/** The proofs that were sent to the member's own tasks. */
export class TaskHistoryStore {
  readonly proofs = new PagedList<PersonalTaskSubmission>({
    limit: 20,
    load: sinceFirstPage(personalTaskApi.getSubmitHistoryList),
  });

  addPraiseStatus(id: PersonalTaskSubmission['id'], kind: 'praise' | 'reject'): void {
    const like_flag = kind === 'praise' ? 1 : -1;
    this.proofs.update((proof) => (proof.id === id ? { ...proof, like_flag } : proof));
  }
}
