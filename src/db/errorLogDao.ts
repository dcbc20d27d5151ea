import type { ErrorLog } from '../models/ErrorLog';
import { Dao } from './Dao';

/** A stored row. The table has no key, so its `rowid` identifies it. */
export type StoredErrorLog = ErrorLog & { rowid: number };

/** The errors that wait for their upload, from all accounts on the phone. */
class ErrorLogDao extends Dao<ErrorLog> {
  constructor() {
    super({
      tableName: 'ErrorLog',
      columns: {
        owner: { type: 'varchar(20)', indexed: true },
        errorDetail: { type: 'text' },
        errorTime: { type: 'bigint' },
      },
    });
  }

  queryAll(): Promise<StoredErrorLog[]> {
    return this.transaction((sql) => sql.all('select rowid, * from ErrorLog order by rowid'));
  }

  async insert(row: ErrorLog): Promise<ErrorLog> {
    await this.transaction((sql) => this.insertAll(sql, [row]));
    return row;
  }

  /** Removes errors that are older than `time`, in seconds. */
  async deleteOvertime(time: number): Promise<void> {
    await this.transaction((sql) => sql.run('delete from ErrorLog where errorTime < ?', [time]));
  }

  /** Removes errors that have been uploaded. Those that were written during the upload stay. */
  async deleteRows(rows: StoredErrorLog[]): Promise<void> {
    const places = JSON.stringify(rows.map(({ rowid }) => rowid));
    await this.transaction((sql) =>
      sql.run('delete from ErrorLog where rowid in (select value from json_each(?))', [places]),
    );
  }
}

export const errorLogDao = new ErrorLogDao();
