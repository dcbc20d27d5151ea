import { SocketEventType } from '../core/enums';
import type { SocketEvent } from '../models/SocketEvent';
import type { Transaction } from '../platform/database/types';
import { Dao } from './Dao';

/** Of each kind only the newest can come again: those that the service has not yet heard of. */
export const remembered = 10_000;

/** What has been dealt with: the service repeats it until it hears so. */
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

  /** Which of these ids were dealt with as that kind. */
  async known(ids: string[], type: SocketEventType): Promise<string[]> {
    const rows = await this.transaction((sql) =>
      sql.all<{ id: string }>(
        'select id from SocketEvent where id in (select value from json_each(?)) and type = ?',
        [JSON.stringify(ids), type],
      ),
    );
    return rows.map(({ id }) => id);
  }

  /** All that were dealt with as that kind. */
  async allOf(type: SocketEventType, transaction: Transaction): Promise<string[]> {
    const rows = await this.rows(transaction, { type });
    return rows.map(({ id }) => id);
  }

  /** Answers the events that were not stored before. */
  insert(events: SocketEvent[], transaction?: Transaction): Promise<SocketEvent[]> {
    return this.within(transaction, (sql) => this.insertNew(sql, events, 'id', 'type'));
  }

  /** From now on they are new. */
  forget(ids: string[], type: SocketEventType): Promise<void> {
    return this.transaction(async (sql) => {
      for (const id of ids) await this.remove(sql, { id, type });
    });
  }

  /** A deleted conversation may bring thousands at once: they push out none of another kind. */
  async forgetOld(): Promise<void> {
    const oldest = `select rowid from SocketEvent where type = ? order by rowid desc limit 1 offset ${remembered}`;
    await this.transaction(async (sql) => {
      for (const type of Object.values(SocketEventType).filter((kind) => typeof kind === 'number'))
        await sql.run(`delete from SocketEvent where type = ? and rowid <= (${oldest})`, [type, type]);
    });
  }

  /**
   * Those that a sum doesn't hold yet, asked in the transaction that stores it: the service repeats an event if the
   * app ended before it could say that it had it.
   */
  async uncounted<Told extends { event?: string | number }>(
    sql: Transaction,
    owner: string,
    told: Told[],
  ): Promise<Told[]> {
    // Made a text, a record in place of an id may fail, and keep the whole batch back.
    const markOf = ({ event }: Told) => (event && typeof event !== 'object' ? `${event}@${owner}` : '');
    const type = SocketEventType.Counted;
    const createTime = Date.now();
    const marks = told.filter(markOf).map((one) => ({ id: markOf(one), type, createTime }));
    const fresh = new Set((await this.insertNew(sql, marks, 'id', 'type')).map(({ id }) => id));
    return told.filter((one) => !markOf(one) || fresh.delete(markOf(one)));
  }
}

export const socketEventDao = new SocketEventDao();
