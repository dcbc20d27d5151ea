import { sizeMark } from '../core/config';
import { FileCacheType } from '../core/enums';
import type { FileCache } from '../models/file';
import { Dao } from './Dao';

const week = 7 * 24 * 3600;

/** The paths of the phone's copies of remote files. */
class FileCacheDao extends Dao<FileCache> {
  constructor() {
    super({
      tableName: 'FileCache',
      columns: {
        url: { type: 'varchar(200)', primaryKey: true },
        path: { type: 'varchar(200)' },
        type: { type: 'tinyint', indexed: true },
        createTime: { type: 'bigint' },
      },
    });
  }

  queryByUrl(url: string): Promise<FileCache | undefined> {
    return this.find({ url });
  }

  /** The copies of these files in every size. Each size has its own URL. */
  queryAllSizes(urls: string[]): Promise<FileCache[]> {
    return this.transaction((sql) =>
      sql.all(
        `select * from FileCache
         where substr(url, 1, instr(url || '${sizeMark}', '${sizeMark}') - 1) in (select value from json_each(?))`,
        [JSON.stringify(urls.map((url) => url.split(sizeMark)[0]))],
      ),
    );
  }

  queryByType(type: FileCacheType): Promise<FileCache[]> {
    return this.transaction((sql) => this.rows(sql, { type }));
  }

  async merge(file: FileCache): Promise<FileCache> {
    const { path, type, createTime } = file;
    await this.transaction((sql) => this.mergeRow(sql, file, ['url'], () => ({ path, type, createTime })));
    return file;
  }

  async delete(urls: string[]): Promise<true> {
    await this.transaction((sql) =>
      sql.run('delete from FileCache where url in (select value from json_each(?))', [JSON.stringify(urls)]),
    );
    return true;
  }

  /** The copies of the type `Cache` that are more than a week old. Other types don't expire. */
  queryOvertime(): Promise<FileCache[]> {
    const weekAgo = Math.floor(Date.now() / 1000) - week;
    return this.transaction((sql) =>
      sql.all('select * from FileCache where type = ? and createTime < ?', [
        FileCacheType.Cache,
        weekAgo * 1000,
      ]),
    );
  }
}

export const fileCacheDao = new FileCacheDao();
