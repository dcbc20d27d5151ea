import { appApi } from '../api/appApi';
import { session } from '../core/session';
import type { ClubMsg } from '../models/club';
import { dateTimeText } from '../utils/time/dateTimeText';
import { TimeUtils } from '../utils/time/TimeUtils';
import { Dao } from './Dao';

/** Don't translate this text: the developers search for it in the error reports. */
const notUpdated = '更新失败本地数据库失败';
const notInserted = '查完本地没有数据后，插入本地数据库失败';

function report(what: string, failure: unknown, entry: object): void {
  const error_time = dateTimeText(Date.now());
  const error_detail = `${what}, 原因(json) ${JSON.stringify(failure)} ------原因(string) ${failure} --------- 插入的信息 : ${JSON.stringify(Object.keys(entry))}`;
  const mobile_info = JSON.stringify(session.appStore.mobileInfo);
  appApi.uploadErrorLog({ error_info: [{ error_time, error_detail }], mobile_info }).catch(() => {});
}

/** The entries of the club message centre. */
class ClubMessageCenterDao extends Dao<ClubMsg> {
  constructor() {
    super({
      tableName: 'clubMsg',
      columns: {
        id: { type: 'varchar(100)', primaryKey: true },
        userid: { type: 'varchar(100)' },
        type: { type: 'tinyint' },
        status: { type: 'tinyint' },
        content: { type: 'Text' },
        clubid: { type: 'varchar(100)' },
        msguserid: { type: 'varchar(100)' },
        update_time: { type: 'bigint' },
        read_status: { type: 'tinyint' },
        username: { type: 'varchar(100)' },
        userhead: { type: 'Text' },
        uservip: { type: 'tinyint' },
      },
    });
  }

  /** Returns the entries of the first `page` pages together, the last changed first. */
  getClubMessagePage(userid: string, page: number, pageSize: number): Promise<ClubMsg[]> {
    return this.getClubMessagePageOfPage(userid, 0, page * pageSize);
  }

  getClubMessagePageOfPage(userid: string, offset: number, count: number): Promise<ClubMsg[]> {
    return this.transaction((sql) =>
      sql.all('select * from clubMsg where userid = ? order by update_time desc limit ? offset ?', [
        String(userid),
        count,
        offset,
      ]),
    );
  }

  getClubMessagePageOne(id: string): Promise<ClubMsg | undefined> {
    return this.find({ id });
  }

  /**
   * Inserts an entry, or updates the columns of a stored one that `entry` has. A failure is reported to the
   * backend at once.
   */
  async addClubMessage(entry: Partial<ClubMsg> & { id: string }): Promise<true> {
    let isKnown = false;
    try {
      await this.transaction((sql) =>
        this.mergeRow(sql, entry, ['id'], () => {
          isKnown = true;
          return entry;
        }),
      );
      return true;
    } catch (failure) {
      report(isKnown ? notUpdated : notInserted, failure, entry);
      throw failure;
    }
  }

  async deleteMsg(userid: string): Promise<true> {
    await this.transaction((sql) => this.remove(sql, { userid }));
    return true;
  }

  async deleteMsgOne(id: string): Promise<true> {
    await this.transaction((sql) => this.remove(sql, { id }));
    return true;
  }

  /** Stores an entry's text, to which a reply was appended, and moves the entry to the top of the list. */
  updateMsgContent(id: string, content: string): Promise<true> {
    return this.change(id, { content, update_time: TimeUtils.now() });
  }

  updateMsgStatus(id: string, status: number): Promise<true> {
    return this.change(id, { status });
  }

  private async change(id: string, values: Partial<ClubMsg>): Promise<true> {
    await this.transaction((sql) => this.write(sql, values, { id }));
    return true;
  }

  async setRead_statusTo1(): Promise<true> {
    await this.transaction((sql) => sql.run('update clubMsg set read_status = 1'));
    return true;
  }
}

export const clubMessageCenterDao = new ClubMessageCenterDao();
