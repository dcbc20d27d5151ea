import type { SocketEventType } from '../core/enums';
import type { SocketEvent } from '../models/SocketEvent';
import { Dao } from './Dao';

/** Events that have been dealt with: the service repeats them until it hears so. */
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

  /** Answers the events that were not stored before. */
  insert(events: SocketEvent[]): Promise<SocketEvent[]> {
    return this.transaction((sql) => this.insertNew(sql, events, 'id', 'type'));
  }
}

export const socketEventDao = new SocketEventDao();
