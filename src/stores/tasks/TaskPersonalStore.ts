import { action, makeObservable, observable, observableRef } from 'mobx';
import { personalTaskApi } from '../../api/personalTaskApi';
import { afterSubmitting, type PersonalTaskRecord, type PersonalTasks } from '../../models/personalTask';

const nothing: PersonalTasks = { list: [], progress: {}, total_send: 0 };

/** The tasks of one member. */
export class TaskPersonalStore implements PersonalTasks {
  userId = '';
  list: PersonalTasks['list'] = [];
  progress: PersonalTasks['progress'] = {};
  total_send = 0;

  constructor() {
    makeObservable<TaskPersonalStore, 'show'>(this, {
      userId: observable,
      list: observableRef,
      progress: observableRef,
      total_send: observable,
      show: action,
      modTask: action,
    });
  }

  private show(userId: string, { list, progress, total_send }: PersonalTasks): void {
    Object.assign(this, { userId, list, progress, total_send: Number(total_send) });
  }

  async getPersonalTask(userId: string): Promise<void> {
    if (userId !== this.userId) this.show(userId, nothing);
    const page = await personalTaskApi.getPersonalTask(userId).catch(() => undefined); // the tasks stay
    if (page && userId === this.userId) this.show(userId, page);
  }

  /** One of them has changed. */
  modTask(id: PersonalTaskRecord['id'], fields: Partial<PersonalTaskRecord>): void {
    this.list = this.list.map((task) => (task.id === id ? { ...task, ...fields } : task));
  }

  /** The reader has done one of them. */
  countSubmission(id: PersonalTaskRecord['id']): void {
    this.show(this.userId, afterSubmitting(this, id));
  }
}
