import { AvatarFrame, type UserBase } from '../models/user';
import { Dao } from './Dao';

/** The members whom this phone has shown, stored so that names and pictures appear at once. */
class UserDao extends Dao<UserBase> {
  constructor() {
    super(
      {
        tableName: 'UserBase',
        columns: {
          id: { type: 'varchar(20)', primaryKey: true },
          nickname: { type: 'varchar(200)' },
          avatar: { type: 'varchar(200)' },
          vip: { type: 'bigint' },
          avatar_frame: { type: 'tinyint', optional: true },
        },
      },
      { former: 'user' },
    );
  }

  queryById(id: string): Promise<UserBase | undefined> {
    return this.find({ id });
  }

  queryAll(): Promise<UserBase[]> {
    return this.transaction((sql) => sql.all('select * from UserBase'));
  }

  async merge(user: UserBase): Promise<UserBase> {
    const { nickname, avatar, vip, avatar_frame } = user;
    await this.transaction((sql) =>
      this.mergeRow(sql, user, ['id'], () => ({ nickname, avatar, vip, avatar_frame })),
    );
    return user;
  }

  updateAvatarFrame(id: string, avatar_frame: AvatarFrame): Promise<UserBase | undefined> {
    return this.updateSingleColumn(id, { avatar_frame });
  }

  /** Removes an expired avatar frame from all members who wear it. */
  async resetAvatarFrame(frame: AvatarFrame): Promise<void> {
    await this.transaction((sql) =>
      this.write(sql, { avatar_frame: AvatarFrame.None }, { avatar_frame: frame }),
    );
  }

  /** Resolves at once, without waiting for the insert. A member who is already stored stays unchanged. */
  async insertUser(user: UserBase): Promise<void> {
    this.transaction((sql) => this.insertAll(sql, [user])).catch(() => {});
  }

  updateSingleColumn(id: string, values: Partial<UserBase>): Promise<UserBase | undefined> {
    return this.transaction(async (sql) => {
      await this.write(sql, values, { id });
      return this.row(sql, { id });
    });
  }
}

export const userDao = new UserDao();
