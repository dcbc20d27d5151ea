import { join } from 'node:path';
import Sqlite from 'better-sqlite3';
import { beforeAll, test } from 'vitest';
import { createStores } from '../src/core/registry';
import { chatDao } from '../src/db/chatDao';
import { type Chat, ChatStatus, ChatType } from '../src/models/chat';
import { chatBuilder } from '../src/models/chat/chatBuilder';
import { life } from '../src/platform/life/index.node';
import { print, timed } from './measure';

createStores().selfStore = { userInfo: { id: '7' } } as never;
createStores().appStore = {} as never;

const messages = (count: number, conversations: number): Chat[] =>
  Array.from({ length: count }, (_, index) => {
    const friend = 1000 + (index % conversations);
    const type = index % 3 ? ChatType.Private : ChatType.Club;
    const sender = index % 5 ? friend : '7';
    const text = `Shall we meet at the river tomorrow? ${index}`;
    return chatBuilder.buildText(friend, type, sender, { text }, 1.7e12 + index, ChatStatus.Success);
  });

/** The app's own file, through a connection without any of the app's code. */
let bare: Sqlite.Database;
beforeAll(async () => {
  await chatDao.initialized;
  bare = new Sqlite(join(life.folder, 'corvida_data.db'));
  // As the app's own connection, or one of the two would write more carefully than the other.
  bare.pragma('synchronous = normal');
  bare.pragma('cache_size = -16000');
});
const empty = () => bare.exec('delete from Chat');

test('storing 10,000 received messages', async () => {
  const chats = messages(10_000, 100);
  const rows = chats.map(({ content, ...chat }) => ({
    socketPos: null,
    ...chat,
    contentStr: JSON.stringify(content),
  }));
  const columns = [
    'id',
    'owner',
    'target',
    'sender',
    'type',
    'contentType',
    'contentStr',
    'createTime',
    'status',
    'socketPos',
    'socketStatus',
  ] as const;
  const insert = bare.prepare(`insert into Chat (${columns}) values (${columns.map(() => '?')})`);
  const inserts = bare.transaction(() => {
    for (const row of rows) insert.run(columns.map((name) => row[name] ?? null));
  });

  const single = await timed(() => inserts(), empty);
  const ours = await timed(() => chatDao.insert(chats), empty);
  print('receive-store', single / ours, 'x');
  empty();
});

test('reading what a conversation shows when it opens, among 200,000 messages', async () => {
  for (let part = 0; part < 20; part += 1) await chatDao.insert(messages(10_000, 200));
  const conversation = "owner = '7' and target = '1001' and +type = 1";
  const reads = [
    `select * from Chat where ${conversation} order by rowid desc limit 20`,
    `select count(*) from Chat where ${conversation}`,
    `select count(*) from Chat where ${conversation} and rowid >= (select min(rowid) from (
       select rowid from Chat where ${conversation} and sender <> owner order by rowid desc limit 30))`,
  ].map((sql) => bare.prepare(sql));

  const single = await timed(() => reads.map((read) => read.all()), undefined, 51);
  const ours = await timed(
    () => chatDao.queryFirstPage('7', '1001', ChatType.Private, 20, 30),
    undefined,
    51,
  );
  print('open-read', ours / single, 'x');
});
