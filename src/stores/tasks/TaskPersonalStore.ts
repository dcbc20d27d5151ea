import { action, makeObservable, observable, observableRef } from 'mobx';
import { personalTaskApi } from '../../api/personalTaskApi';
import type { PersonalTaskProgress, PersonalTaskRecord } from '../../models/personalTask';

/** From a reward on, how many people may do a task, and one more for each step above. */
const bands = [
  { from: 5000, people: 20, step: 250 },
  { from: 1000, people: 10, step: 400 },
  { from: 500, people: 5, step: Number.POSITIVE_INFINITY },
  { from: 0, people: 3, step: Number.POSITIVE_INFINITY },
];
const mostPeople = 40;

/** The tasks of one member. */
export class TaskPersonalStore {
  userId = '';
  list: PersonalTaskRecord[] = [];
  progress: Partial<PersonalTaskProgress> = {};
  total_send = 0;

  constructor() {
    makeObservable<TaskPersonalStore, 'show'>(this, {
      userId: observable,
      list: observableRef,
      progress: observableRef,
      total_send: observable,
      show: action,
      change: action,
      countSubmission: action,
    });
  }

  private show(userId: string, page: Pick<TaskPersonalStore, 'list' | 'progress' | 'total_send'>): void {
    const { list, progress, total_send } = page;
    Object.assign(this, { userId, list, progress, total_send: Number(total_send) });
  }

  async getPersonalTask(userId: string): Promise<void> {
    if (userId !== this.userId) this.show(userId, { list: [], progress: {}, total_send: 0 });
    const page = await personalTaskApi.getPersonalTask(userId).catch(() => undefined); // the tasks stay
    if (page && userId === this.userId) this.show(userId, page);
  }

  change(id: PersonalTaskRecord['id'], fields: Partial<PersonalTaskRecord>): void {
    this.list = this.list.map((task) => (task.id === id ? { ...task, ...fields } : task));
  }

  /** The member has done one of them. */
  countSubmission({ id, complete_num }: PersonalTaskRecord): void {
    this.change(id, { user_submit_flag: 1, complete_num: Number(complete_num) + 1 });
    this.progress = { ...this.progress, today_submit: Number(this.progress.today_submit ?? 0) + 1 };
  }

  getPersonCountValue(reward: number): number {
    const { from, people, step } = bands.find((band) => reward >= band.from) ?? bands[3];
    return Math.min(mostPeople, people + Math.floor((reward - from) / step));
  }
}
