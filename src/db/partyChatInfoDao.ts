import type { PartyChatInfoDto } from '../models/party';
import { Dao } from './Dao';
import { socketEventDao } from './socketEventDao';

export const unReadApplyNumOf = (parties: PartyChatInfoDto[]): number =>
  parties.reduce((sum, { unReadApplyNum }) => sum + unReadApplyNum, 0);

/** The parties whose chats the member is in. Methods that change rows resolve with the stored rows. */
class PartyChatInfoDao extends Dao<PartyChatInfoDto> {
  constructor() {
    super({
      tableName: 'partyChatInfo',
      columns: {
        owner: { type: 'varchar(20)', primaryKey: true },
        id: { type: 'varchar(20)', primaryKey: true },
        name: { type: 'varchar(30)' },
        flag_no_disturb: { type: 'tinyint', optional: true },
        flag_top: { type: 'tinyint', optional: true },
        join_num: { type: 'bigint' },
        appoint_time: { type: 'bigint' },
        head_pic_url: { type: 'varchar(200)', optional: true },
        small_pic_url: { type: 'varchar(200)', optional: true },
        unReadApplyNum: { type: 'bigint' },
        signin_flag: { type: 'tinyint' },
        packet_flag: { type: 'tinyint' },
        status: { type: 'tinyint' },
        isKickout: { type: 'tinyint', optional: true },
      },
    });
  }

  /**
   * Inserts or updates parties that the service has sent. `unReadApplyNum` stays, because only the phone
   * knows it.
   */
  merge(parties: PartyChatInfoDto[]): Promise<PartyChatInfoDto[]> {
    return this.transaction(async (sql) => {
      const key: (keyof PartyChatInfoDto)[] = ['owner', 'id'];
      await this.mergeAll(sql, parties, key, (stored, party) => ({
        name: party.name,
        flag_no_disturb: party.flag_no_disturb,
        flag_top: party.flag_top,
        join_num: party.join_num,
        appoint_time: party.appoint_time,
        head_pic_url: party.head_pic_url,
        small_pic_url: party.small_pic_url,
        signin_flag: party.signin_flag,
        packet_flag: party.packet_flag,
        status: party.status,
        isKickout: party.isKickout ?? stored.isKickout,
      }));
      return this.rowsOf(sql, parties, key);
    });
  }

  change(owner: string, id: string, fields: Partial<PartyChatInfoDto>): Promise<number> {
    return this.transaction((sql) => this.write(sql, fields, { owner, id }));
  }

  /** Adds `offset` to the number of unread applications, but only once for each `event`. */
  updateUnReadApplyNum(
    owner: string,
    id: string,
    offset: number,
    event?: string | number,
  ): Promise<PartyChatInfoDto | undefined> {
    return this.transaction(async (sql) => {
      if ((await socketEventDao.uncounted(sql, owner, [{ event }])).length)
        await this.write(sql, {}, { owner, id }, { unReadApplyNum: offset });
      return this.row(sql, { owner, id });
    });
  }

  clearUnReadApplyNum(owner: string, id: string): Promise<PartyChatInfoDto | undefined> {
    return this.transaction(async (sql) => {
      await this.write(sql, { unReadApplyNum: 0 }, { owner, id });
      return this.row(sql, { owner, id });
    });
  }

  queryByOwner(owner: string): Promise<PartyChatInfoDto[]> {
    return this.transaction((sql) => this.rows(sql, { owner }));
  }

  async querySumUnReadApplyNumByOwner(owner: string): Promise<number> {
    return unReadApplyNumOf(await this.queryByOwner(owner));
  }
}

export const partyChatInfoDao = new PartyChatInfoDao();
