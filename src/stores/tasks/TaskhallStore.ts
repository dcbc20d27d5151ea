import { observable } from 'mobx';
import { personalTaskApi } from '../../api/personalTaskApi';
import { observed } from '../../core/observed';
import type { PersonalTaskProgress, PersonalTaskRecord } from '../../models/personalTask';
import { PagedList, RefreshState } from '../paging/PagedList';

type Page = Awaited<ReturnType<typeof personalTaskApi.getTaskCenterList>>;

/** Everybody's tasks, and how far this member has got today. */
export class TaskhallStore {
  progress: PersonalTaskProgress | undefined = undefined;
  /** Done from here since the list was loaded anew. */
  readonly completed = observable.set<PersonalTaskRecord['id']>();

  readonly tasks = new PagedList<PersonalTaskRecord, Page>({
    atLeast: { [RefreshState.FirstLoad]: 1000, [RefreshState.HeaderRefreshing]: 1000 },
    firstMayBeShort: true,
    load: ({ pos, limit, since }) => personalTaskApi.getTaskCenterList(pos, limit, since && since / 1000),
    onPage: (page, { first }) => first && this.begin(page),
  });

  constructor() {
    observed(this, 'begin', 'updateSubmitCount');
  }

  private begin({ progress }: Page): void {
    if (progress) this.progress = progress;
    this.completed.clear();
  }

  updateSubmitCount(taskId: PersonalTaskRecord['id']): void {
    this.progress = { ...this.progress, today_submit: (this.progress?.today_submit ?? 0) + 1 };
    this.completed.add(taskId);
    this.tasks.update((task) =>
      task.id === taskId ? { ...task, complete_num: task.complete_num + 1 } : task,
    );
  }
}
