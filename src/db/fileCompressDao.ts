import type { FileCompress } from '../models/file';
import { Dao } from './Dao';

/** The compressed copies of videos, stored so that no video is compressed twice. */
class FileCompressDao extends Dao<FileCompress> {
  constructor() {
    super({
      tableName: 'FileCompress',
      columns: {
        oriPath: { type: 'varchar(200)', primaryKey: true },
        compressPath: { type: 'varchar(200)' },
        createTime: { type: 'bigint' },
      },
    });
  }

  queryByOriPath(oriPath: string): Promise<FileCompress | undefined> {
    return this.find({ oriPath });
  }

  /** Stores a copy. Replaces the row of an earlier copy, whose file is gone. */
  async merge(file: FileCompress): Promise<FileCompress> {
    await this.transaction((sql) => this.mergeRow(sql, file, ['oriPath'], () => file));
    return file;
  }
}

export const fileCompressDao = new FileCompressDao();
