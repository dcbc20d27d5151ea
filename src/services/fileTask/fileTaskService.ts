import { action, makeObservable, observable, reaction } from 'mobx';
import { config } from '../../core/config';
import { FileCacheType, FileTaskStatus, type FileTaskType, FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { fileTaskDao } from '../../db/fileTaskDao';
import type { FileTask } from '../../models/file';
import { fileCache } from '../file/fileCache';
import { uploadTask } from './uploadTask';

const own = () => createStores().selfStore.userInfo!.id;
const keyOf = ({ taskId, taskType, sort }: FileTask) => [taskId, taskType, sort].join();

/** A picker's files may be gone after a restart: tasks have their own copies. */
async function withCopies(task: FileTask): Promise<FileTask> {
  const { filePath, posterPath } = task.fileInfo;
  const fileInfo = { ...task.fileInfo };
  fileInfo.filePath = await fileCache.cp(filePath, FileCacheType.Common, task.fileType);
  if (posterPath) fileInfo.posterPath = await fileCache.cp(posterPath, FileCacheType.Common, FileType.Poster);
  return { ...task, fileInfo };
}

/**
 * Uploads that go on after a restart: the media of posts and of the album. They run one at a time, while the
 * member is signed in and connected. After a failure the whole queue pauses, longer each time, and goes on
 * with the next file. A file that keeps failing is tried only rarely: a video that the service can't take
 * would be uploaded every minute, and members pay for the data.
 */
class FileTaskService {
  isRunning = false;
  /** How long the queue pauses after a failure, in milliseconds. */
  penaltyTime = 0;

  private waiting: FileTask[] = [];
  private underWay: FileTask | undefined;
  /** Failed attempts of each task, since the phone connected. */
  private failures = new Map<string, number>();
  private rest: ReturnType<typeof setTimeout> | undefined;
  private watcher: (() => void) | undefined;

  constructor() {
    makeObservable<this, 'run' | 'punish'>(this, {
      isRunning: observable,
      penaltyTime: observable,
      run: action,
      punish: action,
    });
  }

  private run(isRunning: boolean): void {
    this.isRunning = isRunning;
  }

  private punish(penaltyTime: number): void {
    this.penaltyTime = Math.min(config.fileTask.longestRest, penaltyTime);
  }

  private get mayUpload(): boolean {
    const { selfStore, appStore } = createStores();
    return this.isRunning && selfStore.userInfo !== undefined && appStore.isSocketConnect;
  }

  /** Tasks that were running when the app ended wait again. */
  init = (): Promise<void> => fileTaskDao.updateStatusDoing2Init(own());

  startTask(): void {
    if (!createStores().appStore.isSocketConnect) return;
    // Uploads start a little after the phone has connected: a new connection may break at once.
    this.watcher ??= reaction(
      () => this.mayUpload,
      (may) => this.begin(may),
      { delay: config.fileTask.startDelay, fireImmediately: true },
    );
    this.run(true);
  }

  stopTask(): void {
    this.run(false);
  }

  /** Resolves with the tasks that are new. The picker's files are deleted only when everything is stored. */
  async addTask(tasks: FileTask[]): Promise<FileTask[]> {
    const added = await fileTaskDao.insert(await Promise.all(tasks.map(withCopies)));
    for (const { filePath, posterPath } of tasks.map(({ fileInfo }) => fileInfo)) {
      fileCache.rm(filePath);
      if (posterPath) fileCache.rm(posterPath);
    }
    this.startTask();
    this.next();
    return added;
  }

  getTaskList = (taskId: string, taskType: FileTaskType) => fileTaskDao.queryTask(taskId, taskType, own());

  getUserAlbumTaskList = () => fileTaskDao.queryUserAlbumPhotoTask(own());

  private begin(may: boolean): void {
    clearTimeout(this.rest);
    this.rest = undefined;
    this.waiting = [];
    this.failures.clear();
    this.punish(0);
    if (may) this.next();
  }

  /** Adds new and failed tasks behind the waiting ones, and removes tasks of another member. */
  private async refill(): Promise<void> {
    const owner = own();
    const stored = await fileTaskDao.queryTodoTask(owner).catch(() => []);
    const waiting = this.waiting.filter((task) => task.owner === owner);
    const known = new Set([...waiting, ...(this.underWay ? [this.underWay] : [])].map(keyOf));
    const mayGo = (key: string) => !known.has(key) && (this.failures.get(key) ?? 0) < config.fileTask.tries;
    this.waiting = [...waiting, ...stored.filter((task) => mayGo(keyOf(task)))];
  }

  private countFailure(key: string): void {
    const { tries, hopeless } = config.fileTask;
    const count = (this.failures.get(key) ?? 0) + 1;
    this.failures.set(key, count);
    if (count < tries) return;
    setTimeout(() => {
      if (this.failures.get(key) === count) this.failures.set(key, tries - 1);
      this.next();
    }, hopeless);
  }

  private async next(): Promise<void> {
    if (this.rest || !this.mayUpload) return;
    await this.refill();
    if (this.rest || this.underWay || !this.mayUpload) return;
    this.underWay = this.waiting.shift();
    if (!this.underWay) return;

    const key = keyOf(this.underWay);
    const status = await this.attempt(this.underWay);
    this.underWay = undefined;
    if (status === FileTaskStatus.Done) this.punish(0);
    if (status === FileTaskStatus.Init) {
      this.countFailure(key);
      this.punish(this.penaltyTime + config.fileTask.rest);
    }
    this.rest = setTimeout(() => {
      this.rest = undefined;
      this.next();
    }, this.penaltyTime);
  }

  /** Uploads the file of a task; again after the next start, if the result can't be stored. */
  private async attempt(task: FileTask): Promise<FileTaskStatus> {
    const write = (taskStatus: FileTaskStatus) => fileTaskDao.update({ ...task, taskStatus }).catch(() => {});
    await write(FileTaskStatus.Doing);
    const status = await uploadTask(task);
    await write(status);
    return status;
  }
}

export const fileTaskService = new FileTaskService();
