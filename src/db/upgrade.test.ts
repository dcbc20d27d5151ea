import { join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { expect, test, vi } from 'vitest';
import { ChatType } from '../models/chat';
import { life } from '../platform/life/index.node';

test('a file of the first versions is brought up to date, and nothing in it is lost', async () => {
  process.env.CORVIDA_FOLDER = life.folder; // modules that are loaded again use the same database
  const old = new Sqlite(join(life.folder, 'corvida_data.db'));
  old.exec(`
    create table user (id varchar(20));
    create table UserBase (id varchar(20) not null, nickname varchar(200) not null, avatar varchar(200) not null,
      vip bigint not null, primary key (id));
    insert into UserBase values ('8', 'Ada', 'http://a', 3);
    create table PrivateChatHistory (owner varchar(20) not null, target varchar(20) not null, isTop tinyint not null,
      topTime bigint not null, chatTime bigint not null, unReadNum bigint not null, unWrapGiftNum bigint not null);
    insert into PrivateChatHistory values ('7', '8', 0, 1, 1, 4, 0);
    create table ClubChatHistory (owner varchar(20) not null, clubId varchar(20) not null,
      clubName varchar(30) not null, clubOwner varchar(20) not null, packetStatus tinyint,
      unReadNum bigint not null, updateTime bigint not null, isTip tinyint, primary key (owner, clubId));
    insert into ClubChatHistory values ('7', '30', 'Readers', '7', 0, 2, 1, 0);
    create table Chat (id varchar(100) not null, owner varchar(20) not null, target varchar(20) not null,
      sender varchar(20) not null, type tinyint not null, contentType tinyint not null, contentStr text not null,
      createTime bigint not null, status tinyint not null, socketPos bigint, socketStatus tinyint,
      primary key (id, owner));
    insert into Chat values ('sent', '7', '8', '7', 1, 1, '{"text":"Hello"}', 1, 1, null, 1);
  `);
  old.close();

  // The second round is like a second start of the app, which finds the tables upgraded.
  for (const _ of [1, 2]) {
    const { userDao } = await import('./userDao');
    const { privateChatHistoryDao } = await import('./privateChatHistoryDao');
    const { clubChatHistoryDao } = await import('./clubChatHistoryDao');
    expect(await userDao.queryAll()).toEqual([
      { id: '8', nickname: 'Ada', avatar: 'http://a', vip: 3, avatar_frame: null },
    ]);
    expect(await privateChatHistoryDao.queryByOwner('7')).toMatchObject([
      { target: '8', type: ChatType.Private, unReadNum: 4, unReadTipNum: 0, lastChat: null },
    ]);
    const { myClubHistoryList } = await clubChatHistoryDao.queryByOwner('7');
    expect(myClubHistoryList).toMatchObject([{ clubName: 'Readers', unReadNum: 2, unReadTipNum: 0 }]);
    const { chatDao } = await import('./chatDao');
    expect((await chatDao.queryById('sent', '7'))?.content).toEqual({ text: 'Hello' });
    await chatDao.storeSendTime('sent', '7', 5);
    expect(await chatDao.unanswered('7')).toMatchObject([
      { chat: { id: 'sent' }, isRecall: false, since: 5 },
    ]);
    const { DbManager } = await import('./DbManager');
    const tables = (await DbManager.getConn()).transaction((sql) =>
      sql.all("select name from sqlite_master where name = 'user'"),
    );
    expect(await tables).toEqual([]);
    vi.resetModules();
  }
});

test('a phone too full to change an older table reads it all the same, and changes it once there is room', async () => {
  process.env.CORVIDA_FOLDER = life.folder;
  vi.resetModules();
  const old = new Sqlite(join(life.folder, 'corvida_data.db'));
  old.exec('drop index index_Chat_unanswered; alter table Chat drop column unanswered; vacuum');
  const { page_count: pages } = old.prepare('pragma page_count').get() as { page_count: number };
  old.close();
  const { DbManager } = await import('./DbManager');
  const database = await DbManager.getConn();
  await database.transaction((sql) => sql.all(`pragma max_page_count = ${pages}`));

  const { chatDao } = await import('./chatDao');
  expect((await chatDao.queryById('sent', '7'))?.content).toEqual({ text: 'Hello' });
  await expect(chatDao.unanswered('7')).rejects.toThrow('unanswered');
  await database.transaction((sql) => sql.all('pragma max_page_count = 1000000'));
  expect(await chatDao.unanswered('7')).toEqual([]);
});
