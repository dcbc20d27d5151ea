import { when } from 'mobx';
import { beforeAll, test } from 'vitest';
import { buildSettings } from '../src/core/buildSettings';
import { privateChatHistoryDao } from '../src/db/privateChatHistoryDao';
import { ChatType } from '../src/models/chat';
import { chatBaseService } from '../src/services/chat/chatBaseService';
import { print, timeRatio } from './measure';
import { inserter, phone, self } from './phone';

let app: Awaited<ReturnType<typeof phone>>;
beforeAll(async () => {
  app = await phone();
});

const link = `${buildSettings.storage}/a/0123456789abcdef.jpg?v=1`;

/** The contents of friends' messages, by their type in the service's protocol. */
const contents: [type: number, content: object][] = [
  [1, { text: 'Shall we meet at the river tomorrow?', realText: 'Shall we meet at the river tomorrow?' }],
  [2, { status: 1, thumbnail: link, origin: link, origin_w: 800, origin_h: 600, fileType: 1 }],
  [4, { status: 2, audioType: 'aac', audioTimeLength: 7, audioRemoteUrl: link, readStatus: 2 }],
  [6, { status: 1, thumbRemote: link, videoRemote: link, videoWidth: 540, videoHeight: 960, duration: 4000 }],
];

let sent = 0;
function message(friends: number) {
  sent += 1;
  const from = 1000 + (sent % friends);
  const datetime = 1.7e12 + sent;
  // Every tenth message is a gift. The app also remembers a gift's `event_id`, to ignore a second delivery.
  if (sent % 10 === 0) {
    const data = { event_id: sent, type: 4, content: { gift_record_id: sent, gift_level: 1 } };
    return { data: { cmd: 'private_system_msg', from, data }, datetime };
  }
  const [type, content] = contents[sent % contents.length];
  const id = `5b0c6f4e-0000-4000-8000-${String(sent).padStart(12, '0')}`;
  return { data: { from, to: Number(self), msg: JSON.stringify({ id, type, content }) }, datetime };
}
const batch = (count: number, friends: number) =>
  Array.from({ length: count }, () => message(friends)).reverse();

/** Empties the tables and the write-ahead log: a full log would slow down the next write. */
function emptyTables() {
  app.bare.exec('delete from Chat; delete from SocketEvent; delete from PrivateChatHistory');
  app.bare.pragma('wal_checkpoint(truncate)');
}

test('receiving 10,000 offline messages, from the payload to the lists', async () => {
  const { bare, deliver } = app;
  const missed = batch(10_000, 100);
  await deliver('msg offline', missed);
  const rows = bare.prepare('select * from Chat order by rowid').raw().all() as unknown[][];
  const insert = inserter(bare, 'Chat');
  const inserts = bare.transaction(() => {
    for (const row of rows) insert.run(...row);
  });
  const times = await timeRatio(inserts, () => deliver('msg offline', missed), { before: emptyTables });
  print('receive', 1 / times, 'x');
  emptyTables();
});

test('opening a conversation with 30 unread messages among 200,000', async () => {
  const { bare, deliver, stores } = app;
  for (let part = 0; part < 20; part += 1) await deliver('msg offline', batch(10_000, 200));
  const conversation = `owner = '${self}' and target = '1001' and +type = ${ChatType.Private}`;
  const reads = [
    `select * from Chat where ${conversation} order by rowid desc limit 21`,
    `select count(*) from Chat where ${conversation} and rowid >= (select min(rowid) from (
       select rowid from Chat where ${conversation} and sender <> owner order by rowid desc limit 30))`,
  ].map((sql) => bare.prepare(sql));

  const { privateChatStore, privateChatHistoryStore } = stores;
  const leave = async () => {
    privateChatStore.clear();
    await privateChatHistoryStore.reset('1001', ChatType.Private);
    await privateChatHistoryDao.updateWithoutTime(self, '1001', ChatType.Private, 30, 0, 0);
    await privateChatHistoryStore.initHistory();
  };
  const open = () => chatBaseService.startChat(privateChatStore, '1001');
  print(
    'open',
    await timeRatio(() => reads.map((read) => read.all()), open, { before: leave, runs: 501 }),
    'x',
  );
  await leave(); // so that no query of this chat still runs during the next test
  emptyTables();
});

test('receiving one message while 5,000 conversations are listed', async () => {
  const { bare, deliver, stores } = app;
  await deliver('msg offline', batch(5000, 5000));
  const { privateChatHistoryStore } = stores;
  const [, ...last] = bare.prepare('select * from Chat order by rowid desc limit 1').raw().get() as unknown[];
  const insert = inserter(bare, 'Chat');
  const update = bare.prepare(
    `update PrivateChatHistory set isTop = 0, topTime = ?, chatTime = ?, unReadNum = unReadNum + 1,
       unWrapGiftNum = unWrapGiftNum, unReadTipNum = unReadTipNum, lastChatStr = ? where target = ? and +owner = ?`,
  );
  let written = 0;
  const writes = [
    bare.transaction(() => void insert.run(`bare ${written++}`, ...last)),
    bare.transaction(() => void update.run(written, written, JSON.stringify(last), '1001', self)),
  ];
  let next: ReturnType<typeof message>;
  const isListed = () => privateChatHistoryStore.privateChatHistoryList[0]?.chatTime === next.datetime;
  const before = () => {
    next = message(5000);
  };
  const receive = () => Promise.all([deliver('private msg', next), when(isListed)]);
  print('live', await timeRatio(() => writes.map((write) => write()), receive, { before, runs: 1001 }), 'x');
});
