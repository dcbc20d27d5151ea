import { FileTaskStatus, FileTaskType } from '../core/enums';
import type { FileTask } from '../models/file';
import { Dao } from './Dao';

interface Row extends Omit<FileTask, 'fileInfo'> {
  fileInfoStr: string;
}

const fromRow = (row: Row): FileTask => ({ ...row, fileInfo: JSON.parse(row.fileInfoStr) });

/** An album photo that isn't uploaded yet, with the same fields as an uploaded one. */
interface WaitingPhoto {
  id: string;
  file_id: null;
  url: string;
  is_checked: false;
}

/** Uploads that continue after a restart of the app. Finished ones stay in the table. */
class FileTaskDao extends Dao<Row> {
  constructor() {
    super({
      tableName: 'fileTask',
      columns: {
        taskId: { type: 'varchar(100)', primaryKey: true },
        taskType: { type: 'tinyint', primaryKey: true },
        sort: { type: 'tinyint', primaryKey: true },
        owner: { type: 'varchar(100)', indexed: true },
        taskStatus: { type: 'tinyint', indexed: true },
        directionType: { type: 'tinyint' },
        fileType: { type: 'tinyint' },
        fileInfoStr: { type: 'varchar(300)', json: 'fileInfo' },
      },
    });
  }

  /** Stores the tasks that are new and returns them. */
  insert(tasks: FileTask[]): Promise<FileTask[]> {
    return this.transaction((sql) => this.insertNew(sql, tasks, 'taskId', 'taskType', 'sort'));
  }

  /** Stores the status of a task and the details of its file. */
  update(task: FileTask): Promise<FileTask> {
    const { taskId, taskType, sort, taskStatus } = task;
    const key = { taskId, taskType, sort };
    return this.transaction(async (sql) => {
      await this.write(sql, { taskStatus, fileInfoStr: JSON.stringify(task.fileInfo) }, key);
      const row = await this.row(sql, key);
      if (!row) throw new Error('no fileTask updated');
      return fromRow(row);
    });
  }

  /** Resets the uploads that were interrupted when the app ended, so that they run again. */
  async updateStatusDoing2Init(owner: string): Promise<void> {
    await this.transaction((sql) =>
      this.write(sql, { taskStatus: FileTaskStatus.Init }, { owner, taskStatus: FileTaskStatus.Doing }),
    );
  }

  async queryTodoTask(owner: string): Promise<FileTask[]> {
    const rows = await this.transaction((sql) => this.rows(sql, { owner, taskStatus: FileTaskStatus.Init }));
    return rows.map(fromRow);
  }

  async queryTask(taskId: string, taskType: FileTaskType, owner: string): Promise<FileTask[]> {
    const rows = await this.transaction((sql) => this.rows(sql, { taskId, taskType, owner }));
    return rows.map(fromRow).sort((one, other) => one.sort - other.sort);
  }

  async queryUserAlbumPhotoTask(owner: string): Promise<WaitingPhoto[]> {
    const taskType = FileTaskType.UserAlbumPhoto;
    const tasks = (await this.queryTodoTask(owner)).filter((task) => task.taskType === taskType);
    return tasks
      .sort((one, other) => (one.taskId < other.taskId ? 1 : -1))
      .map(({ taskId, fileInfo }) => ({
        id: taskId,
        file_id: null,
        url: fileInfo.filePath,
        is_checked: false,
      }));
  }
}

export const fileTaskDao = new FileTaskDao();
