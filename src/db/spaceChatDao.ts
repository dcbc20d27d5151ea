import type { SpaceChat } from '../models/chat';
import { Dao } from './Dao';

/** Replies in the threads of the club message centre. */
class SpaceChatDao extends Dao<SpaceChat> {
  constructor() {
    super({
      tableName: 'SpaceChat',
      columns: {
        id: { type: 'varchar(100)', primaryKey: true },
        owner: { type: 'varchar(20)', primaryKey: true },
        sender: { type: 'varchar(20)' },
        clubMsgId: { type: 'varchar(100)' },
        content: { type: 'text' },
        createTime: { type: 'bigint' },
      },
    });
  }

  /** Stores the replies that are new and returns them. */
  insert(replies: SpaceChat[]): Promise<SpaceChat[]> {
    return this.transaction((sql) => this.insertNew(sql, replies, 'id', 'owner'));
  }

  clear(owner: string): Promise<void> {
    return this.transaction((sql) => this.remove(sql, { owner }));
  }

  /** The replies to each entry, by the entry's id. The newest reply comes first. */
  async queryByClubMsgIdList(owner: string, clubMsgIds: string[]): Promise<Map<string, SpaceChat[]>> {
    const replies = await this.transaction((sql) =>
      sql.all<SpaceChat>(
        `select * from SpaceChat where owner = ? and clubMsgId in (select value from json_each(?))
         order by rowid desc`,
        [String(owner), JSON.stringify(clubMsgIds.map(String))],
      ),
    );
    return new Map(clubMsgIds.map((id) => [id, replies.filter(({ clubMsgId }) => clubMsgId === String(id))]));
  }
}

export const spaceChatDao = new SpaceChatDao();
