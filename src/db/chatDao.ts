import { Flag, SocketEventType } from '../core/enums';
import { isOwnMedia } from '../core/media';
import { sameId } from '../core/sameId';
import {
  type Chat,
  ChatContentType,
  ChatStatus,
  ChatSystemMsgType,
  ChatType,
  type GiftContent,
  SocketStatus,
} from '../models/chat';
import { fileAddresses } from '../models/chat/files';
import { kindsWithFiles, writtenKinds } from '../models/chat/kinds';
import { type ClubTaskStatus, type ClubTaskSubmit, type Praise, praised } from '../models/club';
import type { SqlValue, Transaction } from '../platform/database/types';
import { conversation, newestFirst } from './chatSql';
import { Dao } from './Dao';
import { putInOrder } from './putInOrder';
import { mostEvents, socketEventDao } from './socketEventDao';
import type { Schema } from './sqlBuilder';

/** A row of the table `Chat`. */
export interface ChatRow extends Omit<Chat, 'content' | 'isAskedBack'> {
  contentStr: string;
  /**
   * When the message or its recall was sent, by the phone's clock; null once the service has responded. While
   * a message is being recalled, its row has the status `recalling`, which `convert` turns into
   * `isAskedBack`.
   */
  unanswered?: number | null;
}

const schema: Schema<ChatRow> = {
  tableName: 'Chat',
  columns: {
    id: { type: 'varchar(100)', primaryKey: true },
    owner: { type: 'varchar(20)', primaryKey: true },
    target: { type: 'varchar(20)', indexed: true },
    sender: { type: 'varchar(20)' },
    type: { type: 'tinyint', indexed: true },
    contentType: { type: 'tinyint' },
    contentStr: { type: 'text', json: 'content' },
    createTime: { type: 'bigint' },
    status: { type: 'tinyint', indexed: true },
    socketPos: { type: 'bigint', optional: true },
    socketStatus: { type: 'tinyint', optional: true },
    unanswered: { type: 'bigint', optional: true },
  },
};

/** The field of a message's content that holds a member's answer to a club's daily task or game. */
type TaskKey = 'clubTaskSubmit' | 'clubAdventureGameSubmit';

export interface Page {
  /** The messages of the page, the newest first. */
  list: Chat[];
  /**
   * Whether there are messages older than this page. Counting them all would take longer than reading the
   * page.
   */
  hasOlder: boolean;
}

const convert = ({ contentStr, unanswered: _, ...chat }: ChatRow): Chat => {
  if (chat.status === ChatStatus.recalling)
    Object.assign(chat, { status: ChatStatus.Success, isAskedBack: true });
  let content: Record<string, unknown> = {};
  try {
    content = JSON.parse(contentStr);
    // Earlier versions stored URLs of any host. Loading one would tell that host who reads the message.
    if (kindsWithFiles.includes(chat.contentType))
      for (const name of fileAddresses)
        if (content[name] && !isOwnMedia(String(content[name]))) delete content[name];
  } catch {
    // A message whose content is damaged is shown without it, so that the rest of the page still loads.
  }
  return Object.assign(chat, { content }) as Chat;
};

/** The parameters of the condition `conversation`. */
const conversationParams = (owner: string, target: string, type: ChatType): SqlValue[] => [
  String(owner),
  String(target),
  type,
];

// The lists of conversations use the next functions. They are in this file because importing it creates the
// table that they read.

/** The last message stored in a conversation. */
export async function newestChat(
  sql: Transaction,
  owner: string,
  target: string,
  type: ChatType,
): Promise<Chat | undefined> {
  const [row] = await sql.all<ChatRow>(
    `select * from Chat where ${conversation} ${newestFirst} limit 1`,
    conversationParams(owner, target, type),
  );
  return row && convert(row);
}

/** Returns all stored messages of a conversation, oldest first. */
export async function storedChatsOf(
  sql: Transaction,
  owner: string,
  target: string,
  type: ChatType,
): Promise<Chat[]> {
  const rows = await sql.all<ChatRow>(
    `select * from Chat where ${conversation} order by rowid`,
    conversationParams(owner, target, type),
  );
  return rows.map(convert);
}

/**
 * A column for rows that list conversations: `Fail` if a message in the conversation has failed, otherwise
 * `Loading` if one is still being sent, or null.
 */
export const unsentIn = (row: string, target: string, type: string) =>
  `(select max(status) from Chat where status in (${ChatStatus.Loading}, ${ChatStatus.Fail})
    and +owner = ${row}.owner and +target = ${row}.${target} and +type = ${type}) unsent`;

type Named = Pick<Chat, 'id' | 'type' | 'target' | 'sender'>;

const isSameMessage = (one: Named, other: Named): boolean =>
  one.type === other.type && sameId(one.target, other.target) && sameId(one.sender, other.sender);

/**
 * The id under which a message is stored when another member's message has taken its id, perhaps on purpose.
 */
const distinctId = ({ id, type, target, sender }: Named): string => `${id}@${type}/${target}/${sender}`;

/** The key of a deleted message. Another member's message with the same id has a different key. */
const deletionKey = (chat: Named & Pick<Chat, 'owner'>): string =>
  `${chat.id.includes('@') ? chat.id : distinctId(chat)}@${chat.owner}`;

const recalledValues = { status: ChatStatus.recallSuccess, contentType: ChatContentType.Recall } as const;

/** Whether a message is a gift from a call. When the sender repeats the gift, the message's count grows. */
const isGrowing = ({ id, contentType }: Chat) =>
  contentType === ChatContentType.Gift && id.includes('packetgift');
const giftCount = (chat: Chat) => Number((chat.content as GiftContent).number ?? 0);

/** The messages of all conversations. "Newest" means stored last, because the clocks of senders differ. */
class ChatDao extends Dao<ChatRow> {
  convert = convert;

  // ── Reading ───────────────────────────────────────────────────────────────────────────────────────────────

  /**
   * The condition for the messages that a member sees. In the world channel, it excludes those that the
   * service has removed.
   */
  private shown(
    owner: string,
    target: string,
    type: ChatType,
    reader: string,
  ): [where: string, params: SqlValue[]] {
    const params = conversationParams(owner, target, type);
    if (type !== ChatType.World) return [conversation, params];
    return [`${conversation} and ${this.notDeleted}`, [...params, String(reader)]];
  }

  private readonly notDeleted = `(socketStatus is null or socketStatus <> ${SocketStatus.Delete}
    or contentType = ${ChatContentType.Packet} or sender = ?)`;

  private async page(
    sql: Transaction,
    [where, params]: [string, SqlValue[]],
    offset: number,
    limit: number,
  ): Promise<Page> {
    const rows = await sql.all<ChatRow>(
      `select * from Chat where ${where} ${newestFirst} limit ${limit + 1} offset ?`,
      [...params, offset],
    );
    return { list: rows.slice(0, limit).map(convert), hasOlder: rows.length > limit };
  }

  /**
   * Returns the newest page. `unReadSpan` is the number of messages from the oldest unread one to the newest,
   * own messages included, or 0 if the page has all unread ones. `reader` still sees own messages that the
   * service has removed from the world channel.
   */
  queryFirstPage(
    owner: string,
    target: string,
    type: ChatType,
    limit: number,
    unread: number,
    reader = owner,
  ): Promise<Page & { unReadSpan: number }> {
    return this.transaction(async (sql) => {
      const first = await this.page(sql, this.shown(owner, target, type, reader), 0, limit);
      const further = unread - first.list.filter((chat) => chat.sender !== chat.owner).length;
      if (further <= 0 || !first.hasOlder || type === ChatType.World) return { ...first, unReadSpan: 0 };
      const older = `${conversation} and rowid < (select rowid from Chat where id = ? and owner = ?)`;
      const params = [...conversationParams(owner, target, type), first.list[limit - 1].id, String(owner)];
      const [{ span }] = await sql.all<{ span: number }>(
        `select count(*) span from Chat where ${older} and rowid >= (select min(rowid) from (
           select rowid from Chat where ${older} and sender <> owner ${newestFirst} limit ${further}
         ))`,
        [...params, ...params],
      );
      return { ...first, unReadSpan: limit + span };
    });
  }

  queryPage(
    owner: string,
    target: string,
    type: ChatType,
    offset: number,
    limit: number,
    reader = owner,
  ): Promise<Page> {
    return this.transaction((sql) => this.page(sql, this.shown(owner, target, type, reader), offset, limit));
  }

  /** Returns a conversation's pictures and videos, the last sent first. A negative `limit` returns all. */
  queryPageByImageAndVideo(
    owner: string,
    target: string,
    type: ChatType,
    offset: number,
    limit: number,
  ): Promise<{ list: Chat[]; total: number }> {
    const media = `${conversation} and contentType in (${ChatContentType.Image}, ${ChatContentType.Video})`;
    const params = conversationParams(owner, target, type);
    return this.transaction(async (sql) => {
      const rows = await sql.all<ChatRow>(
        `select * from Chat where ${media} order by createTime desc, rowid desc limit ${limit} offset ?`,
        [...params, limit < 0 ? 0 : offset],
      );
      const [{ total }] = await sql.all<{ total: number }>(
        `select count(*) total from Chat where ${media}`,
        params,
      );
      return { list: rows.map(convert), total };
    });
  }

  queryById(id: string, owner: string): Promise<Chat | undefined> {
    return this.transaction((sql) => this.read(sql, id, owner));
  }

  private async read(sql: Transaction, id: string, owner: string): Promise<Chat | undefined> {
    const row = await this.row(sql, { id, owner });
    return row && convert(row);
  }

  /**
   * The message that the ticker of the world channel shows first: the newest one, except for notices that
   * somebody has opened a red packet.
   */
  async queryForLastWorldChatBubble(selfId: string): Promise<Chat | undefined> {
    const packetTaken = `contentType = ${ChatContentType.System}
      and contentStr like '{"type":${ChatSystemMsgType.WorldOtherReceivePacket},%'`;
    const [row] = await this.transaction((sql) =>
      sql.all<ChatRow>(
        `select * from Chat where target = 'world' and +type = ${ChatType.World}
           and +status = ${ChatStatus.Success} and ${this.notDeleted} and not (${packetTaken})
         ${newestFirst} limit 1`,
        [String(selfId)],
      ),
    );
    return row && convert(row);
  }

  /** The time of the oldest stored message of the world channel, or 0. */
  async firstWorldTime(): Promise<number> {
    const world = ['world', 'world', ChatType.World];
    const [{ time }] = await this.transaction((sql) =>
      sql.all<{ time: number | null }>(`select min(createTime) time from Chat where ${conversation}`, world),
    );
    return time ?? 0;
  }

  /** The message with which a red packet was sent. */
  queryChatByPacketId = (owner: string, packId: string | number): Promise<Chat | null> =>
    this.queryByNumber(owner, [ChatContentType.Packet], 'packId', packId);

  /** The picture or video that another member has submitted for this member's own task. */
  queryProof = (owner: string, submitId: string | number): Promise<Chat | null> =>
    this.queryByNumber(owner, [ChatContentType.Image, ChatContentType.Video], 'submitId', submitId);

  /** Finds a message by an id in its content, which may be stored as a number or as a string. */
  private async queryByNumber(
    owner: string,
    kinds: ChatContentType[],
    name: string,
    id: string | number,
  ): Promise<Chat | null> {
    const field = `"${name}":${JSON.stringify(String(id))}`;
    const asNumber = `"${name}":${id}`;
    const [row] = await this.transaction((sql) =>
      sql.all<ChatRow>(
        `select * from Chat where owner = ? and contentType in (${kinds})
           and (instr(contentStr, ?) or instr(contentStr, ?) or instr(contentStr, ?)) order by rowid limit 1`,
        [String(owner), field, `${asNumber},`, `${asNumber}}`],
      ),
    );
    return row ? convert(row) : null;
  }

  // ── Writing ───────────────────────────────────────────────────────────────────────────────────────────────

  /**
   * Stores the new messages and returns them, in the order given. A screen must add only the returned ones,
   * or it would show repeated messages twice.
   */
  insert(
    chats: (Chat | null | undefined)[],
    /**
     * Updates other tables in the same transaction, such as the counts of unread messages. `arrived` has only
     * new rows, no stored gifts that were repeated. If `isInOrder` is false, the last of `arrived` may not be
     * the last of its conversation.
     */
    alongside?: (sql: Transaction, arrived: Chat[], isInOrder: boolean) => Promise<void>,
  ): Promise<Chat[]> {
    const all = chats.filter((chat) => chat != null);
    return this.transaction(async (sql) => {
      const given = await this.withoutDeleted(sql, all);
      const { grown, others } = await this.growGifts(sql, given);
      const arrived = await this.insertNew(sql, others, 'id', 'owner');
      if (arrived.length < others.length)
        arrived.push(...(await this.insertUnderDistinctId(sql, others, arrived)));
      const isInOrder = await putInOrder(sql, arrived);
      if (arrived.length) await alongside?.(sql, arrived, isInOrder);
      if (!grown.size) return arrived;
      for (const chat of arrived) grown.add(chat);
      return given.filter((chat) => grown.has(chat));
    });
  }

  /** The keys of all deleted messages, cached: every new message is compared with them. */
  private deleted: Set<string> | undefined;

  /**
   * Leaves out deleted messages: the service repeats a message until the app has acknowledged it, and the
   * member may have deleted it by then.
   */
  private async withoutDeleted(sql: Transaction, chats: Chat[]): Promise<Chat[]> {
    this.deleted ??= new Set(await socketEventDao.allOf(SocketEventType.Deleted, sql));
    const { deleted } = this;
    return deleted.size ? chats.filter((chat) => isGrowing(chat) || !deleted.has(deletionKey(chat))) : chats;
  }

  private async rememberDeleted(sql: Transaction, chats: Parameters<typeof deletionKey>[0][]): Promise<void> {
    const createTime = Date.now();
    const marks = chats.map((chat) => ({ id: deletionKey(chat), type: SocketEventType.Deleted, createTime }));
    await socketEventDao.insert(marks, sql);
    for (const { id } of marks) this.deleted?.add(id);
  }

  /** Allows these messages to be stored again, even if the member has deleted them. */
  async forgetDeletion(chats: Chat[]): Promise<void> {
    const names = chats.map(deletionKey);
    await socketEventDao.forget(names, SocketEventType.Deleted);
    for (const name of names) this.deleted?.delete(name);
  }

  /**
   * Goes through the messages that `insertNew` left out because their id was taken. Most are repetitions. If
   * the id belongs to another member's message, the message is stored under its `distinctId`.
   */
  private async insertUnderDistinctId(sql: Transaction, chats: Chat[], fresh: Chat[]): Promise<Chat[]> {
    const isStored = new Set(fresh);
    const apart: Chat[] = [];
    for (const chat of chats) {
      if (isStored.has(chat) || !writtenKinds.includes(chat.contentType)) continue;
      const other = await this.read(sql, chat.id, chat.owner);
      if (!other || isSameMessage(other, chat)) continue;
      chat.id = distinctId(chat); // changes the caller's object, so that it has the id of the row
      apart.push(chat);
    }
    return apart.length ? this.insertNew(sql, apart, 'id', 'owner') : apart;
  }

  /**
   * Updates the count of stored gifts that were repeated in a call. Returns them as `grown`, and as `others`
   * the messages still to be inserted. If a gift arrives several times at once, the largest count is stored.
   */
  private async growGifts(sql: Transaction, given: Chat[]): Promise<{ grown: Set<Chat>; others: Chat[] }> {
    const gifts = given.filter(isGrowing);
    if (!gifts.length) return { grown: new Set(), others: given };
    const largest = new Map<string, Chat>();
    for (const gift of gifts) {
      const other = largest.get(gift.id);
      if (!other || giftCount(gift) > giftCount(other)) largest.set(gift.id, gift);
    }
    const grown = new Set<Chat>();
    const unknown = new Set<Chat>();
    for (const gift of largest.values()) {
      const { id, owner } = gift;
      const stored = await this.read(sql, id, owner);
      if (!stored) unknown.add(gift);
      else if (giftCount(gift) > giftCount(stored)) {
        await this.write(sql, { contentStr: JSON.stringify(gift.content) }, { id, owner });
        grown.add(gift);
      }
    }
    return { grown, others: given.filter((chat) => !isGrowing(chat) || unknown.has(chat)) };
  }

  /**
   * Updates columns of one message, if its other columns equal `expected`. Resolves with the message as it
   * then is, or with `undefined` if it isn't stored.
   */
  update(
    id: string,
    owner: string,
    values: Partial<ChatRow>,
    expected: Partial<ChatRow> = {},
  ): Promise<Chat | undefined> {
    return this.transaction(async (sql) => {
      await this.write(sql, values, { id, owner, ...expected });
      return this.read(sql, id, owner);
    });
  }

  /**
   * Replaces the content of one message by what `change` returns; `undefined` leaves it as it is. Resolves
   * with the message as it then is. A recalled message stays without content. With `transaction`, the change
   * becomes part of that transaction.
   */
  changeContent(
    id: string,
    owner: string,
    change: (chat: Chat) => Chat['content'] | undefined,
    transaction?: Transaction,
  ): Promise<Chat | undefined> {
    return this.inTransaction(transaction, async (sql) => {
      const chat = await this.read(sql, id, owner);
      const content = chat && chat.contentType !== ChatContentType.Recall && change(chat);
      if (!content) return chat;
      await this.write(sql, { contentStr: JSON.stringify(content) }, { id, owner });
      return { ...chat, content } as Chat;
    });
  }

  /**
   * Marks a message as failed, because no response came. If the service itself has delivered it meanwhile, it
   * stays sent.
   */
  fail(id: string, owner: string): Promise<Chat | undefined> {
    const values = { status: ChatStatus.Fail, unanswered: null };
    return this.update(id, owner, values, { status: ChatStatus.Loading });
  }

  /**
   * Marks a failed message as being sent again. Resolves with `undefined` if the message isn't marked as
   * failed.
   */
  retry(id: string, owner: string): Promise<Chat | undefined> {
    return this.transaction(async (sql) => {
      const status = ChatStatus.Loading;
      const isRetried = await this.write(sql, { status }, { id, owner, status: ChatStatus.Fail });
      return isRetried ? this.read(sql, id, owner) : undefined;
    });
  }

  /**
   * Marks own messages as sent when the service delivers them: the response to their sending may have got
   * lost. Returns those that changed.
   */
  confirm(chats: Chat[]): Promise<Chat[]> {
    return this.transaction(async (sql) => {
      const changed: Chat[] = [];
      for (const row of await this.rowsOf(sql, chats, ['id', 'owner'])) {
        if (row.status !== ChatStatus.Loading && row.status !== ChatStatus.Fail) continue;
        const shown = chats.find((chat) => chat.id === row.id && isSameMessage(chat, row));
        if (!shown) continue;
        const values = { status: ChatStatus.Success, socketPos: shown.socketPos ?? null };
        await this.write(sql, { ...values, unanswered: null }, { id: row.id, owner: row.owner });
        changed.push({ ...convert(row), ...values });
      }
      return changed;
    });
  }

  /**
   * Moves a message that was sent again to the end of its conversation. One that the member deleted meanwhile
   * doesn't come back.
   */
  reinsert(chat: Chat): Promise<Chat | undefined> {
    const { id, owner } = chat;
    return this.transaction(async (sql) => {
      if (!(await this.read(sql, id, owner))) return undefined;
      await this.remove(sql, { id, owner });
      await this.insertAll(sql, [chat]);
      return chat;
    });
  }

  /** `alongside` updates other tables in the same transaction, such as the counts of unread messages. */
  delete(
    id: string,
    owner: string,
    alongside?: (sql: Transaction, chat: Chat) => Promise<void>,
  ): Promise<void> {
    return this.transaction(async (sql) => {
      const chat = await this.read(sql, id, owner);
      if (!chat) return;
      await this.rememberDeleted(sql, [chat]);
      await this.remove(sql, { id, owner });
      await alongside?.(sql, chat);
    });
  }

  /**
   * Deletes the messages of a conversation. Returns those that may have files; recalled ones are among them,
   * because earlier versions kept their files. `alongside` deletes the conversation's row in the same
   * transaction.
   */
  deleteByTarget(
    owner: string,
    target: string,
    type: ChatType,
    alongside?: (sql: Transaction) => Promise<void>,
  ): Promise<Chat[]> {
    const mayHaveFiles = `contentType in (${[ChatContentType.Recall, ...kindsWithFiles]})`;
    const given = conversationParams(owner, target, type);
    return this.transaction(async (sql) => {
      const rows = await sql.all<ChatRow>(
        `select * from Chat where ${conversation} and ${mayHaveFiles}`,
        given,
      );
      const newest = await sql.all<ChatRow>(
        `select id, owner, type, target, sender from Chat where ${conversation} ${newestFirst} limit ${mostEvents}`,
        given,
      );
      await this.rememberDeleted(sql, newest.reverse());
      await sql.run(`delete from Chat where ${conversation}`, given);
      await alongside?.(sql);
      return rows.map(convert);
    });
  }

  /**
   * Recalls messages and removes their content. A record in `recalls` has the id of the message, and must
   * come from its sender and in the same conversation. Returns the messages as they are now (`changed`) and
   * as they were (`former`), and the recalls whose message isn't stored (`unknown`).
   */
  recall(recalls: Chat[]): Promise<{ changed: Chat[]; former: Chat[]; unknown: Chat[] }> {
    return this.transaction(async (sql) => {
      const former: Chat[] = [];
      const unknown: Chat[] = [];
      for (const recall of recalls) {
        const { owner } = recall;
        const there = [
          await this.read(sql, recall.id, owner),
          await this.read(sql, distinctId(recall), owner),
        ];
        const stored = there.find((chat) => chat && isSameMessage(chat, recall));
        if (!stored) unknown.push(recall);
        if (!stored || stored.contentType === ChatContentType.Recall) continue;
        const values = { ...recalledValues, contentStr: '{}', unanswered: null };
        await this.write(sql, values, { id: stored.id, owner });
        former.push(stored);
      }
      const changed = former.map((chat): Chat => ({ ...chat, ...recalledValues, content: {} }));
      return { changed, former, unknown };
    });
  }

  /**
   * Stores the new `socketStatus` of messages in the world channel, which the service identifies by their
   * positions there. Returns the changed messages.
   */
  batchSocketUpdate(
    positions: { pos?: number | null; status: SocketStatus }[],
    owner: string,
    target: string,
    type: ChatType,
  ): Promise<Chat[]> {
    const updates = positions.filter(({ pos }) => pos != null);
    return this.transaction(async (sql) => {
      // One query for all positions: `socketPos` has no index, so each query reads the whole conversation.
      const rows = await sql.all<ChatRow>(
        `select * from Chat where ${conversation} and socketPos in (select value from json_each(?)) order by rowid`,
        [...conversationParams(owner, target, type), JSON.stringify(updates.map(({ pos }) => Number(pos)))],
      );
      const changed: Chat[] = [];
      for (const { pos, status: socketStatus } of updates) {
        const there = rows.filter((row) => row.socketPos === Number(pos));
        for (const { id, owner } of there) await this.write(sql, { socketStatus }, { id, owner });
        if (there.length) changed.push(convert({ ...there[0], socketStatus }));
      }
      return changed;
    });
  }

  /**
   * Removes `socketPos` from the messages that have `from` or more. A restored service gives these positions
   * to new messages, and updates of the new ones must not change the old ones.
   */
  async leavePlaces(owner: string, target: string, type: ChatType, from: number): Promise<void> {
    await this.transaction((sql) =>
      sql.run(`update Chat set socketPos = null where ${conversation} and socketPos >= ?`, [
        ...conversationParams(owner, target, type),
        from,
      ]),
    );
  }

  /**
   * Marks messages as failed that were being sent when the app ended. Those sent after `since` stay as they
   * are: the service may still confirm them. `alongside` receives the conversations of the failed ones.
   */
  updateChatLoading2Fail(
    alongside: (conversations: Pick<Chat, 'owner' | 'target' | 'type'>[], sql: Transaction) => Promise<void>,
    since = Number.MAX_SAFE_INTEGER,
  ): Promise<void> {
    return this.transaction(async (sql) => {
      const hasFailed = `status = ${ChatStatus.Loading} and ifnull(unanswered, 0) < ?`;
      const conversations = await sql.all<Pick<Chat, 'owner' | 'target' | 'type'>>(
        `select distinct owner, target, type from Chat where ${hasFailed}`,
        [since],
      );
      if (!conversations.length) return;
      await sql.run(`update Chat set status = ${ChatStatus.Fail}, unanswered = null where ${hasFailed}`, [
        since,
      ]);
      await alongside(conversations, sql);
    });
  }

  /** Stores when a message was sent. The time is removed once the service has responded to the message. */
  async storeSendTime(id: string, owner: string, unanswered: number): Promise<void> {
    await this.transaction((sql) =>
      this.write(sql, { unanswered }, { id, owner, status: ChatStatus.Loading }),
    );
  }

  /**
   * Marks a sent message as being recalled; `since` is when the recall was sent. Without `since`, the message
   * becomes an ordinary sent one again.
   */
  setRecalling(id: string, owner: string, since?: number): Promise<Chat | undefined> {
    const { Success, recalling } = ChatStatus;
    const values = { status: since ? recalling : Success, unanswered: since };
    return this.update(id, owner, values, { status: since ? Success : recalling });
  }

  /** The messages and recalls to which the service hasn't responded yet, and when they went out. */
  async unanswered(owner: string): Promise<{ chat: Chat; isRecall: boolean; since: number }[]> {
    const rows = await this.transaction((sql) =>
      sql.all<ChatRow>('select * from Chat where owner = ? and unanswered is not null order by rowid', [
        owner,
      ]),
    );
    return rows.map((row) => {
      const isRecall = row.status === ChatStatus.recalling;
      return { chat: convert(row), isRecall, since: row.unanswered! };
    });
  }

  /** Marks the missed calls of a conversation as seen. */
  async resetVideoCallTip(owner: string, target: string, type: ChatType): Promise<void> {
    await this.transaction((sql) =>
      sql.run(
        `update Chat set contentStr = replace(contentStr, '"isTip":${Flag.yes}', '"isTip":${Flag.no}')
         where ${conversation} and contentType = ${ChatContentType.VideoCallClose}`,
        conversationParams(owner, target, type),
      ),
    );
  }

  // ── Answers to club tasks and games ───────────────────────────────────────────────────────────────────────

  updateClubTaskStatus(
    id: string,
    owner: string,
    status: ClubTaskStatus,
    refuseUserId: string | number | undefined,
    key: TaskKey,
  ): Promise<Chat | undefined> {
    return this.changeTask(id, owner, key, (task) => ({
      ...task,
      status,
      refuseUserId: refuseUserId ? String(refuseUserId) : task.refuseUserId,
    }));
  }

  /** Adds likes to a member's answer to a club task. A like that the service repeats counts only once. */
  updateClubTaskPraiseInfo(
    id: string,
    owner: string,
    praises: Praise[],
    key: TaskKey,
  ): Promise<Chat | undefined> {
    return this.transaction(async (sql) => {
      const fresh = await socketEventDao.uncounted(sql, owner, praises);
      return this.changeTask(id, owner, key, (task) => praised(task, fresh, owner), sql);
    });
  }

  private changeTask(
    id: string,
    owner: string,
    key: TaskKey,
    change: (task: ClubTaskSubmit) => ClubTaskSubmit,
    transaction?: Transaction,
  ): Promise<Chat | undefined> {
    const changeTask = ({ content }: Chat) => {
      const task = (content as Partial<Record<TaskKey, ClubTaskSubmit>>)[key];
      return task && { ...content, [key]: change(task) };
    };
    return this.changeContent(id, owner, changeTask, transaction);
  }
}

export const chatDao = new ChatDao(schema, {
  // A search for a red packet compares the content of rows. With this index, it reads only red packets
  // instead of all messages.
  indexes: [
    `create index if not exists index_Chat_packet on Chat (owner) where contentType = ${ChatContentType.Packet}`,
    'create index if not exists index_Chat_unanswered on Chat (owner) where unanswered is not null',
  ],
});
