import { Flag } from '../core/enums';
import { type Chat, ChatType, type PrivateChatHistory } from '../models/chat';
import { newestChat } from './chatDao';
import { counted, Dao } from './Dao';
import type { Schema } from './sqlBuilder';

type Row = Omit<PrivateChatHistory, 'lastChat'>;
type Conversation = Pick<Row, 'owner' | 'target' | 'type'>;

const schema: Schema<Row> = {
  tableName: 'PrivateChatHistory',
  columns: {
    owner: { type: 'varchar(20)', indexed: true },
    target: { type: 'varchar(20)', indexed: true },
    isTop: { type: 'tinyint', indexed: true },
    topTime: { type: 'bigint' },
    chatTime: { type: 'bigint' },
    unReadNum: { type: 'bigint' },
    unWrapGiftNum: { type: 'bigint' },
    type: { type: 'tinyint', optional: true },
    unReadTipNum: { type: 'bigint', optional: true },
    lastChatStr: { type: 'text', optional: true },
  },
};

const added = (stored: Row, unRead: number, unWrapGift: number, unReadTip: number) => ({
  unReadNum: counted(stored.unReadNum, unRead),
  unWrapGiftNum: counted(stored.unWrapGiftNum, unWrapGift),
  unReadTipNum: counted(stored.unReadTipNum, unReadTip),
});

/** The rows of the Messages tab. The table has no key: owner, target and type together name a row. */
class PrivateChatHistoryDao extends Dao<Row> {
  constructor() {
    super(schema, {
      fill: [
        `update PrivateChatHistory set type = ${ChatType.Private} where type is null`,
        'update PrivateChatHistory set unReadTipNum = 0 where unReadTipNum is null',
      ],
    });
  }

  /** Every change rereads the list, and most of it is as before: a known text isn't parsed again. */
  private parsed = new Map<string, Chat | null>();

  /** Pinned rows first, by the time of the pin or of the last message; then the others by their last message. */
  async queryByOwner(owner: string): Promise<PrivateChatHistory[]> {
    const rows = await this.transaction((sql) =>
      sql.all<Row>(
        `select * from PrivateChatHistory where owner = ?
         order by isTop desc, case isTop when ${Flag.yes} then topTime else chatTime end desc`,
        [String(owner)],
      ),
    );
    const before = this.parsed;
    this.parsed = new Map();
    return rows.map((row) => ({ ...row, lastChat: this.lastChat(row.lastChatStr, before) }));
  }

  private lastChat(text: string | null | undefined, before: Map<string, Chat | null>): Chat | null {
    if (!text) return null;
    let chat = before.get(text);
    if (chat === undefined) {
      try {
        chat = JSON.parse(text) as Chat;
      } catch {
        chat = null;
      }
    }
    this.parsed.set(text, chat);
    return chat;
  }

  /** Writes rows whose counts are offsets: of a new row they become the counts, to a stored one they are added. */
  async merge(rows: Row[]): Promise<Row[]> {
    await this.transaction(async (sql) => {
      for (const row of rows)
        await this.mergeRow(sql, row, ['owner', 'target', 'type'], (stored) => ({
          isTop: row.isTop,
          topTime: row.topTime,
          chatTime: row.chatTime,
          lastChatStr: row.lastChatStr,
          ...added(stored, row.unReadNum, row.unWrapGiftNum, row.unReadTipNum),
        }));
    });
    return rows;
  }

  /** Adds to the counts only: times, pin and last message stay. */
  async updateWithoutTime(
    owner: string,
    target: string,
    type: ChatType,
    unRead: number,
    unWrapGift: number,
    unReadTip: number,
  ): Promise<void> {
    await this.transaction((sql) =>
      this.changeRow(sql, { owner, target, type }, (stored) => added(stored, unRead, unWrapGift, unReadTip)),
    );
  }

  async reset(owner: string, target: string, type: ChatType): Promise<void> {
    await this.transaction((sql) =>
      this.write(sql, { unReadNum: 0, unReadTipNum: 0 }, { owner, target, type }),
    );
  }

  delete(owner: string, target: string, type: ChatType): Promise<void> {
    return this.transaction((sql) => this.remove(sql, { owner, target, type }));
  }

  /** `counts` tells for each conversation how many mentions were taken back. */
  batchRecallTipMsg(owner: string, type: ChatType, counts: Record<string, number>): Promise<void> {
    return this.transaction(async (sql) => {
      for (const [target, count] of Object.entries(counts))
        await this.changeRow(sql, { owner, target, type }, (stored) => added(stored, 0, 0, -count));
    });
  }

  /** Takes the last message of each conversation from the messages themselves. */
  refreshLastChat(conversations: Conversation[]): Promise<void> {
    return this.transaction(async (sql) => {
      for (const { owner, target, type } of conversations) {
        const chat = await newestChat(sql, owner, target, type);
        await this.write(sql, { lastChatStr: chat && JSON.stringify(chat) }, { owner, target, type });
      }
    });
  }
}

export const privateChatHistoryDao = new PrivateChatHistoryDao();
