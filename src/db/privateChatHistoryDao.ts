import { Flag } from '../core/enums';
import { type Chat, ChatType, type PrivateChatHistory } from '../models/chat';
import type { Transaction } from '../platform/database/types';
import { OrderedRows } from '../utils/OrderedRows';
import { newestChat, storedChatsOf, unsentIn } from './chatDao';
import { Dao } from './Dao';
import type { Offsets, Schema, Values } from './sqlBuilder';

type Row = Omit<PrivateChatHistory, 'lastChat' | 'unsent'> & { lastChatStr?: string | null };
type Conversation = Pick<Chat, 'owner' | 'target' | 'type'>;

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
    lastChatStr: { type: 'text', optional: true, json: 'lastChat' },
  },
};

const kinds = [ChatType.Private, ChatType.Party] as const;
const keyOf = ({ type, target }: Pick<Row, 'type' | 'target'>) => `${type}/${target}`;

type Times = Pick<Row, 'isTop' | 'topTime' | 'chatTime'>;
const timeOf = ({ isTop, topTime, chatTime }: Times) => (isTop === Flag.yes ? topTime : chatTime);
const inOrder = (one: Times, other: Times) => other.isTop - one.isTop || timeOf(other) - timeOf(one);

const toText = (chat: Chat | null | undefined) => (chat ? JSON.stringify(chat) : null);

function parse(text: string | null | undefined): Chat | null {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null; // a damaged `lastChatStr`: the next message of the conversation replaces it
  }
}

/**
 * The rows of the Messages tab. The table has no key: `owner`, `target` and `type` together identify a row.
 */
class PrivateChatHistoryDao extends Dao<Row> {
  constructor() {
    super(schema, {
      fill: [
        `update PrivateChatHistory set type = ${ChatType.Private} where type is null`,
        'update PrivateChatHistory set unReadTipNum = 0 where unReadTipNum is null',
      ],
    });
  }

  // ── The list of conversations ─────────────────────────────────────────────────────────────────────────────

  /**
   * The conversations of one member, cached. Every message changes a row, and reading thousands of rows each
   * time would be slow: only the changed ones are read again. `write`, `remove` and `insertAll` note which
   * rows have changed.
   */
  private readonly listed = new OrderedRows<PrivateChatHistory>(keyOf, inOrder);
  private listedOwner: string | undefined;
  private readonly changed = new Set<string>();

  protected override write(
    sql: Transaction,
    values: Values<Row>,
    condition: Values<Row>,
    offsets?: Offsets<Row>,
  ): Promise<number> {
    this.changed.add(String(condition.target));
    return super.write(sql, values, condition, offsets);
  }

  protected override remove(sql: Transaction, condition: Values<Row>): Promise<void> {
    this.changed.add(String(condition.target));
    return super.remove(sql, condition);
  }

  protected override insertAll(sql: Transaction, rows: Values<Row>[]): Promise<number> {
    for (const { target } of rows) this.changed.add(String(target));
    return super.insertAll(sql, rows);
  }

  /** Returns a member's conversations: first the pinned ones by `topTime`, then the others by `chatTime`. */
  queryByOwner(owner: string): Promise<PrivateChatHistory[]> {
    return this.transaction((sql) => this.refresh(sql, String(owner)));
  }

  private async refresh(sql: Transaction, owner: string): Promise<PrivateChatHistory[]> {
    const targets = [...this.changed];
    const isKnown = this.listedOwner === owner;
    const all = `select *, ${unsentIn('row', 'target', 'row.type')} from PrivateChatHistory row where`;
    const found = isKnown
      ? await sql.all<Row>(`${all} +owner = ? and target in (select value from json_each(?))`, [
          owner,
          JSON.stringify(targets),
        ])
      : await sql.all<Row>(`${all} owner = ?`, [owner]);
    this.changed.clear();
    this.listedOwner = owner;

    const rows = found.map(({ lastChatStr, ...row }) => Object.assign(row, { lastChat: parse(lastChatStr) }));
    if (!isKnown) this.listed.fill(rows);
    else {
      for (const target of targets) for (const type of kinds) this.listed.remove(keyOf({ target, type }));
      for (const row of rows) this.listed.put(row);
    }
    return this.listed.list;
  }

  // ── Changes ───────────────────────────────────────────────────────────────────────────────────────────────

  /** Inserts or updates conversations. The unread numbers in `rows` are added to those of a stored row. */
  async merge(rows: PrivateChatHistory[], transaction?: Transaction): Promise<PrivateChatHistory[]> {
    await this.inTransaction(transaction, async (sql) => {
      const fresh: PrivateChatHistory[] = [];
      for (const row of rows) {
        const { owner, target, type, isTop, topTime, chatTime, unReadNum, unWrapGiftNum, unReadTipNum } = row;
        const values = { isTop, topTime, chatTime, lastChatStr: toText(row.lastChat) };
        const counts = { unReadNum, unWrapGiftNum, unReadTipNum };
        const isStored = await this.write(sql, values, { owner, target, type }, counts);
        if (!isStored) fresh.push(row);
      }
      await this.insertAll(sql, fresh);
    });
    return rows;
  }

  /**
   * Calls `count` with the messages of conversations that have no row yet: messages of a party may arrive
   * before the party itself.
   */
  countUnlisted(
    conversations: Conversation[],
    count: (sql: Transaction, chats: Chat[]) => Promise<void>,
  ): Promise<void> {
    return this.transaction(async (sql) => {
      const unlisted = await sql.all<{ at: number }>(
        `select key at from (select key, value ->> 0 o, value ->> 1 t, value ->> 2 k from json_each(?))
         where exists (select 1 from Chat where owner = o and target = t and +type = k)
           and not exists (select 1 from PrivateChatHistory where +owner = o and target = t and +type = k)`,
        [JSON.stringify(conversations.map(({ owner, target, type }) => [owner, target, type]))],
      );
      for (const { at } of unlisted) {
        const { owner, target, type } = conversations[at];
        await count(sql, await storedChatsOf(sql, owner, target, type));
      }
    });
  }

  /** Adds to a conversation's unread numbers, and leaves its times, pin and last message as they are. */
  async updateWithoutTime(
    owner: string,
    target: string,
    type: ChatType,
    unReadNum: number,
    unWrapGiftNum: number,
    unReadTipNum: number,
    transaction?: Transaction,
  ): Promise<void> {
    const counts = { unReadNum, unWrapGiftNum, unReadTipNum };
    await this.inTransaction(transaction, (sql) => this.write(sql, {}, { owner, target, type }, counts));
  }

  /** Pins or unpins a conversation, and leaves its unread numbers and its last message as they are. */
  async pin(owner: string, target: string, type: ChatType, isTop: Flag, topTime: number): Promise<void> {
    await this.transaction((sql) => this.write(sql, { isTop, topTime }, { owner, target, type }));
  }

  async reset(owner: string, target: string, type: ChatType): Promise<void> {
    await this.transaction((sql) =>
      this.write(sql, { unReadNum: 0, unReadTipNum: 0 }, { owner, target, type }),
    );
  }

  delete(owner: string, target: string, type: ChatType, transaction?: Transaction): Promise<void> {
    return this.inTransaction(transaction, (sql) => this.remove(sql, { owner, target, type }));
  }

  /** Subtracts recalled mentions from the unread ones. `counts` has their number for each `target`. */
  batchRecallTipMsg(owner: string, type: ChatType, counts: Map<string, number>): Promise<void> {
    return this.transaction(async (sql) => {
      for (const [target, count] of counts)
        await this.write(sql, {}, { owner, target, type }, { unReadTipNum: -count });
    });
  }

  /** Updates the last message that is stored in the row of each conversation. */
  refreshLastChat(conversations: Conversation[], transaction?: Transaction): Promise<void> {
    return this.inTransaction(transaction, async (sql) => {
      for (const { owner, target, type } of conversations) {
        const chat = await newestChat(sql, owner, target, type);
        await this.write(sql, { lastChatStr: toText(chat) }, { owner, target, type });
      }
    });
  }
}

export const privateChatHistoryDao = new PrivateChatHistoryDao();
