import { SocketEventType } from '../core/enums';
import type { SocketEvent } from '../models/SocketEvent';
import type { Transaction } from '../platform/database/types';
import { Dao } from './Dao';

/**
 * How many events of each type are remembered. Only the newest can come again: the service repeats those that
 * aren't acknowledged yet.
 */
export const mostEvents = 10_000;

/** The events that the app has handled: the service repeats each until it is acknowledged. */
class SocketEventDao extends Dao<SocketEvent> {
  constructor() {
    super({
      tableName: 'SocketEvent',
      columns: {
        id: { type: 'varchar(100)', primaryKey: true },
        type: { type: 'tinyint', primaryKey: true },
        createTime: { type: 'bigint' },
      },
    });
  }

  /** Returns those of `ids` that are stored as events of this type. */
  async known(ids: string[], type: SocketEventType): Promise<string[]> {
    const rows = await this.transaction((sql) =>
      sql.all<{ id: string }>(
        'select id from SocketEvent where id in (select value from json_each(?)) and type = ?',
        [JSON.stringify(ids), type],
      ),
    );
    return rows.map(({ id }) => id);
  }

  /** Returns the ids of all stored events of this type. */
  async allOf(type: SocketEventType, transaction: Transaction): Promise<string[]> {
    const rows = await this.rows(transaction, { type });
    return rows.map(({ id }) => id);
  }

  /** Stores the events that are new and returns them. */
  insert(events: SocketEvent[], transaction?: Transaction): Promise<SocketEvent[]> {
    return this.inTransaction(transaction, (sql) => this.insertNew(sql, events, 'id', 'type'));
  }

  /** Removes events. If the service sends one again, it counts as new. */
  forget(ids: string[], type: SocketEventType): Promise<void> {
    return this.transaction(async (sql) => {
      for (const id of ids) await this.remove(sql, { id, type });
    });
  }

  /**
   * Removes the oldest events of each type. The types are counted apart, because a deleted conversation may
   * add thousands of one type at once.
   */
  async forgetOld(): Promise<void> {
    const oldest = `select rowid from SocketEvent where type = ? order by rowid desc limit 1 offset ${mostEvents}`;
    await this.transaction(async (sql) => {
      for (const type of Object.values(SocketEventType).filter((kind) => typeof kind === 'number'))
        await sql.run(`delete from SocketEvent where type = ? and rowid <= (${oldest})`, [type, type]);
    });
  }

  /**
   * Returns the items whose event hasn't been counted yet, and marks these events as counted: the service may
   * repeat them. Call it in the transaction that stores the new sum, so that both are stored or neither.
   */
  async uncounted<Item extends { event?: string | number }>(
    sql: Transaction,
    owner: string,
    items: Item[],
  ): Promise<Item[]> {
    // An `event` that is an object is ignored: its conversion to a string may throw, and the whole batch
    // would fail.
    const markOf = ({ event }: Item) => (event && typeof event !== 'object' ? `${event}@${owner}` : '');
    const type = SocketEventType.Counted;
    const createTime = Date.now();
    const marks = items.filter(markOf).map((item) => ({ id: markOf(item), type, createTime }));
    const fresh = new Set((await this.insertNew(sql, marks, 'id', 'type')).map(({ id }) => id));
    const uncounted: Item[] = [];
    for (const item of items) {
      const mark = markOf(item);
      if (mark && !fresh.has(mark)) continue;
      fresh.delete(mark); // if the list has the same event twice, it counts once
      uncounted.push(item);
    }
    return uncounted;
  }
}

export const socketEventDao = new SocketEventDao();
