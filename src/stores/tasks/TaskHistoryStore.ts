import { personalTaskApi } from '../../api/personalTaskApi';
import type { PersonalTaskSubmission } from '../../models/personalTask';
import { PagedList } from '../paging/PagedList';

/** The proofs that were sent to the member's own tasks. */
export class TaskHistoryStore {
  private syncTime: number | undefined;
  readonly proofs = new PagedList<PersonalTaskSubmission>({
    limit: 20,
    load: ({ pos, limit, first }) =>
      personalTaskApi.getSubmitHistoryList(pos, limit, first ? undefined : this.syncTime),
    onPage: (page, { first }) => {
      if (first)
        this.syncTime = Number((page as { apiServerTime?: unknown }).apiServerTime) / 1000 || undefined;
    },
  });

  addPraiseStatus(id: PersonalTaskSubmission['id'], kind: 'praise' | 'reject'): void {
    const like_flag = kind === 'praise' ? 1 : -1;
    this.proofs.update((proof) => (proof.id === id ? { ...proof, like_flag } : proof));
  }
}
