import { personalTaskApi } from '../../api/personalTaskApi';
import { observed } from '../../core/observed';
import { afterSubmitting, type PersonalTaskRecord, type PersonalTasks } from '../../models/personalTask';
import { repeatIfChanged } from '../../utils/repeatIfChanged';

/** The tasks of one member. They haven't been loaded yet while `total_send` is `undefined`. */
export class TaskPersonalStore implements PersonalTasks {
  userId = '';
  list: PersonalTasks['list'] = [];
  progress: PersonalTasks['progress'] = undefined;
  total_send: PersonalTasks['total_send'] = undefined;
  failed = false;

  constructor() {
    observed(this, 'show', 'modTask');
  }

  private show(userId: string, { list, progress, total_send }: PersonalTasks, failed = false): void {
    Object.assign(this, { userId, list, progress, total_send, failed });
  }

  async getPersonalTask(userId: string): Promise<void> {
    this.show(userId, userId === this.userId ? this : { list: [] });
    const ask = () => personalTaskApi.getPersonalTask(userId);
    const page = await repeatIfChanged(ask, () => [this.list]).catch(() => undefined);
    if (userId === this.userId) this.show(userId, page ?? this, !page); // after a failure, the old tasks stay
  }

  modTask(id: PersonalTaskRecord['id'], fields: Partial<PersonalTaskRecord>): void {
    this.list = this.list.map((task) => (task.id === id ? { ...task, ...fields } : task));
  }

  /** Called when the signed-in member has sent a proof for one of the tasks. */
  countSubmission(id: PersonalTaskRecord['id']): void {
    this.show(this.userId, afterSubmitting(this, id));
  }
}
