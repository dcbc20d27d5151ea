import { personalTaskApi } from '../../api/personalTaskApi';
import { sameId } from '../../core/sameId';
import type { PersonalTaskSubmission } from '../../models/personalTask';
import { PagedList } from '../paging/PagedList';

/** The proofs with which other members have answered the signed-in member's tasks. */
export class TaskHistoryStore {
  readonly proofs = new PagedList<PersonalTaskSubmission>({
    limit: 20,
    load: ({ pos, limit, since }) => personalTaskApi.getSubmitHistoryList(pos, limit, since && since / 1000),
    keyOf: ({ id }) => id,
  });

  addPraiseStatus(id: PersonalTaskSubmission['id'], kind: 'praise' | 'reject'): void {
    const like_flag = kind === 'praise' ? 1 : -1;
    this.proofs.update((proof) => (sameId(proof.id, id) ? { ...proof, like_flag } : proof));
  }
}
