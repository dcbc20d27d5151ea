import { personalTaskApi } from '../../api/personalTaskApi';
import {
  afterSubmitting,
  type PersonalTaskProgress,
  type PersonalTaskRecord,
  submitted,
} from '../../models/personalTask';
import { PagedList, RefreshState } from '../paging/PagedList';

type Page = Awaited<ReturnType<typeof personalTaskApi.getTaskCenterList>>;

/** The tasks of all members, and how many of them the signed-in member has done today. */
export class TaskhallStore {
  readonly tasks = new PagedList<PersonalTaskRecord, Page>({
    atLeast: { [RefreshState.FirstLoad]: 1000 },
    firstMayBeShort: true,
    load: ({ pos, limit, since }) => personalTaskApi.getTaskCenterList(pos, limit, since && since / 1000),
    keyOf: ({ id }) => id,
  });

  get progress(): PersonalTaskProgress | undefined {
    return this.tasks.head?.progress;
  }

  /** Called when the member has sent a proof for a task, from this list or from its owner's page. */
  countSubmission(id: PersonalTaskRecord['id']): void {
    this.tasks.changeHead((page) => afterSubmitting(page, id));
    this.tasks.update((task) => (task.id === id ? submitted(task) : task));
  }
}
