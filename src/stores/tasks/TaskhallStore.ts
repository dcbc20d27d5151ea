import { personalTaskApi } from '../../api/personalTaskApi';
import {
  afterSubmitting,
  type PersonalTaskProgress,
  type PersonalTaskRecord,
  submitted,
} from '../../models/personalTask';
import { PagedList, RefreshState } from '../paging/PagedList';

type Page = Awaited<ReturnType<typeof personalTaskApi.getTaskCenterList>>;

/** Everybody's tasks, and how far this member has got today. */
export class TaskhallStore {
  readonly tasks = new PagedList<PersonalTaskRecord, Page>({
    atLeast: { [RefreshState.FirstLoad]: 1000, [RefreshState.HeaderRefreshing]: 1000 },
    firstMayBeShort: true,
    load: ({ pos, limit, since }) => personalTaskApi.getTaskCenterList(pos, limit, since && since / 1000),
  });

  get progress(): PersonalTaskProgress | undefined {
    return this.tasks.head?.progress;
  }

  /** The member has done one of them, here or on its owner's page. */
  countSubmission(id: PersonalTaskRecord['id']): void {
    this.tasks.changeHead((page) => afterSubmitting(page, id));
    this.tasks.update((task) => (task.id === id ? submitted(task) : task));
  }
}
