import { type Chat, ChatType } from '../models/chat';
import type { ClubChatHistory } from '../models/club';
import type { Transaction } from '../platform/database/types';
import { type ChatRow, chatDao, storedChatsOf, unsentIn } from './chatDao';
import { Dao } from './Dao';

type Row = Omit<ClubChatHistory, 'lastChat' | 'unsent'>;
type News = Pick<Row, 'owner' | 'clubId' | 'updateTime' | 'unReadNum' | 'unReadTipNum'>;

/** The club conversations, with their unread messages and mentions. */
class ClubChatHistoryDao extends Dao<Row> {
  constructor() {
    super(
      {
        tableName: 'ClubChatHistory',
        columns: {
          owner: { type: 'varchar(20)', primaryKey: true },
          clubId: { type: 'varchar(20)', primaryKey: true },
          clubName: { type: 'varchar(30)' },
          clubOwner: { type: 'varchar(20)' },
          packetStatus: { type: 'tinyint', optional: true },
          unReadNum: { type: 'bigint' },
          updateTime: { type: 'bigint' },
          unReadTipNum: { type: 'bigint', optional: true },
          isTip: { type: 'tinyint', optional: true },
        },
      },
      { fill: ['update ClubChatHistory set unReadTipNum = 0 where unReadTipNum is null'] },
    );
  }

  /** The member's own clubs and the joined ones, each with its last message. The last changed come first. */
  async queryByOwner(
    owner: string,
  ): Promise<{ myClubHistoryList: ClubChatHistory[]; joinClubHistoryList: ClubChatHistory[] }> {
    const clubs = await this.transaction(async (sql) => {
      const rows = await sql.all<Row & { lastRow: number | null }>(
        `select *, ${unsentIn('club', 'clubId', String(ChatType.Club))},
           (select rowid from Chat where owner = club.owner and target = club.clubId
             and +type = ${ChatType.Club} order by rowid desc limit 1) lastRow
         from ClubChatHistory club where owner = ? order by updateTime desc`,
        [String(owner)],
      );
      const messages = await sql.all<ChatRow & { rowid: number }>(
        'select rowid, * from Chat where rowid in (select value from json_each(?))',
        [JSON.stringify(rows.map(({ lastRow }) => lastRow))],
      );
      const byRow = new Map(
        messages.map(({ rowid, ...row }): [number, Chat] => [rowid, chatDao.convert(row)]),
      );
      return rows.map(
        ({ lastRow, ...row }): ClubChatHistory => ({ ...row, lastChat: byRow.get(lastRow ?? -1) }),
      );
    });
    return {
      myClubHistoryList: clubs.filter((club) => club.clubOwner === club.owner),
      joinClubHistoryList: clubs.filter((club) => club.clubOwner !== club.owner),
    };
  }

  /** The ids of the stored clubs: with `isOwn` those that `owner` created, otherwise those that he joined. */
  async listed(owner: string, isOwn: boolean): Promise<string[]> {
    const rows = await this.transaction((sql) => this.rows(sql, { owner }));
    return rows.filter(({ clubOwner }) => (clubOwner === owner) === isOwn).map(({ clubId }) => clubId);
  }

  /**
   * Inserts new clubs; stored ones keep their counts and their time. Messages of a club may arrive before the
   * club itself: `count` receives them, so that they are counted as unread.
   */
  async merge(rows: Row[], count?: (sql: Transaction, chats: Chat[]) => Promise<void>): Promise<void> {
    await this.transaction(async (sql) => {
      const clubs = rows.map((row) => ({ ...row, isTip: 0 }));
      const fresh = await this.mergeAll(sql, clubs, ['owner', 'clubId'], (_, { clubName, packetStatus }) => ({
        clubName,
        packetStatus,
      }));
      for (const { owner, clubId } of fresh)
        await count?.(sql, await storedChatsOf(sql, owner, clubId, ChatType.Club));
    });
  }

  /** Adds to the numbers of unread messages and mentions of stored clubs. */
  async count(sql: Transaction, news: News[]): Promise<void> {
    for (const { owner, clubId, updateTime, unReadNum, unReadTipNum } of news)
      await this.write(sql, { updateTime }, { owner, clubId }, { unReadNum, unReadTipNum });
  }

  async reset(owner: string, clubId: string): Promise<void> {
    await this.transaction((sql) => this.write(sql, { unReadNum: 0, unReadTipNum: 0 }, { owner, clubId }));
  }

  delete(owner: string, clubId: string, transaction?: Transaction): Promise<void> {
    return this.inTransaction(transaction, (sql) => this.remove(sql, { owner, clubId }));
  }

  /** Subtracts recalled mentions from the unread ones. `counts` has their number for each club. */
  async batchRecallTipMsg(owner: string, counts: Map<string, number>): Promise<void> {
    await this.transaction(async (sql) => {
      for (const [clubId, count] of counts)
        await this.write(sql, {}, { owner, clubId }, { unReadTipNum: -count });
    });
  }
}

export const clubChatHistoryDao = new ClubChatHistoryDao();
