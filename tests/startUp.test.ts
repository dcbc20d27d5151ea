import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import Sqlite from 'better-sqlite3';
import { expect, test, vi } from 'vitest';
import type { Fault } from '../service/faults';
import { ChatStatus, ChatType, PackType } from '../src/models/chat';
import type { Client, Options, Seen } from './client';
import { meanwhile } from './meanwhile';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const applicant = '10041';
const settingsFile = '/quillfen_force_update/settings.json';

freshWorlds();

async function open(options?: Options): Promise<Client> {
  const client = await openClient(options);
  return client;
}

/** Signs a member in on a new phone, ends the app, and returns the phone's folder. */
async function phoneOf(id: string): Promise<string> {
  const client = await open();
  await client.signIn(id);
  client.kill();
  return client.folder;
}

const pages = (seen: Seen) => seen.filter(([what]) => what === 'open').map(([, name]) => name);
const questions = (seen: Seen) => seen.filter(([what]) => what === 'ask').map(([, title]) => title);
const reaches = (client: Client, page: string) =>
  vi.waitFor(() => expect(pages(client.seen)).toContain(page));

test('the first start opens the sign-in page without a dialog', async () => {
  const client = await open();
  await client.start();
  expect(client.seen).toEqual([['open', 'Auth']]);
});

const again = ['ask', 'Login Error', 'Please tap Retry to restart the app.'];

const noConnection = ['ask', 'No Connection', 'Corvida opens by itself as soon as you are online again.'];

test.each<[string, Partial<Fault>, unknown[]]>([
  ['is slow', { delay: 1000 }, noConnection],
  ['is the page of a hotel', { status: 200, body: '<html>Welcome!</html>' }, noConnection],
  ['gets lost', { lose: 'answer' }, noConnection],
  ['stops halfway', { lose: 'rest' }, noConnection],
  ['is only a text', { status: 200, body: 'Welcome!' }, again],
  ['lacks the platform', { status: 200, body: { ios: {} } }, again],
])('when the settings file %s, one tap tries again', async (_, fault, question) => {
  const client = await open({ answers: ['confirm'] });
  // The app gives up soon, but only once: on a busy machine, the next response may take its time.
  const settingsLimit = { get: () => (client.seen.length ? 10_000 : 200) };
  if (question === noConnection)
    Object.defineProperty(client.config.startGate, 'settingsLimit', settingsLimit);
  service.control.faults({ path: settingsFile, ...fault });
  await client.start();
  expect(client.seen).toEqual([question]);
  await reaches(client, 'Auth');
  expect(questions(client.seen)).toHaveLength(1);
});

test('a start without a connection continues by itself when there is one', async () => {
  const client = await open({ folder: await phoneOf(leo), answers: [] });
  service.control.faults({ path: '*', lose: 'request', times: 20 });
  await client.start();
  expect(client.seen).toEqual([noConnection]);
  await reaches(client, 'App');
});

test.each([
  ['/friends', (stores: Client['stores']) => stores.selfStore.friendList],
  ['/users/clubs', (stores: Client['stores']) => stores.selfStore.createClubList[0]],
  ['/config', (stores: Client['stores']) => stores.appStore.backendConfig],
])('a start without %s opens the app, which loads that later', async (path, found) => {
  const client = await open();
  service.control.faults({ path, status: 500, times: 2 });
  await client.signIn(leo);
  await reaches(client, 'App');
  await vi.waitFor(() => expect(found(client.stores)).toBeTruthy());
  expect(questions(client.seen)).toEqual([]);
});

test('a version that is not in the settings file may start', async () => {
  service.control.faults({ path: settingsFile, status: 200, body: { android: { '1.0.0': {} } } });
  const client = await open();
  await client.start();
  expect(pages(client.seen)).toEqual(['Auth']);
});

test('the login stays when only the service fails, and the second dialog has another text', async () => {
  const client = await open({ folder: await phoneOf(leo), answers: ['confirm', 'confirm'] });
  service.control.faults({ path: '/users/info', status: 500, times: 2 });
  await client.start();
  await reaches(client, 'App');
  expect(client.seen.filter(([what]) => what === 'ask')).toEqual([
    again,
    ['ask', 'Login Error', 'Please restart the app.'],
  ]);
});

test('a login that ends while the app starts leads to the sign-in page with one message', async () => {
  const client = await open({ folder: await phoneOf(leo), answers: [] });
  const { sockets } = await import('../src/platform/socket');
  const create = sockets.create.bind(sockets);
  vi.spyOn(sockets, 'create').mockImplementationOnce((...to) => {
    service.control.signOut(leo);
    return create(...to);
  });
  await client.start();
  await vi.waitFor(() => expect(pages(client.seen)).toContain('Auth'));
  const told = client.seen.filter(([what]) => what === 'toast' || what === 'ask');
  expect(told).toEqual([['toast', 'Session timed out, please relog', undefined]]);
});

test("the member's record is requested with the settings file, but evaluated only after it", async () => {
  const client = await open({ folder: await phoneOf(leo), answers: [] });
  service.control.signOut(leo);
  const refused = new Promise<void>((come) =>
    service.control.faults({ path: '/users/info', hold: async () => come() }),
  );
  const { outcome } = await meanwhile(service, `GET ${settingsFile}`, client.start, async () => {
    await refused;
    await sleep(100);
    expect([client.seen, client.stores.selfStore.token]).toEqual([[], undefined]);
  });
  await outcome;
  expect(pages(client.seen)).toContain('Auth');
});

test('the app opens though the socket can not connect yet', async () => {
  const client = await open({ folder: await phoneOf(leo) });
  client.config.startGate.sideLimit = 100;
  service.control.sockets(leo, 'refuse');
  await client.start();
  expect(client.seen).toEqual([['open', 'App']]);
  service.control.sockets(leo, 'accept');
  await vi.waitFor(() => expect(client.stores.appStore.isSocketConnect).toBe(true));
});

test('a forced update offers a backup, reports its failure or success, and never opens the app', async () => {
  const folder = await phoneOf(leo);
  const update = { available: false, params: { url: 'https://example.com/new' } };
  service.control.faults({ path: settingsFile, status: 200, body: { android: { '2.9.2': update } } });
  service.control.faults({ path: '/file', status: 500 });
  const client = await open({
    folder,
    answers: ['cancel', 'confirm', 'confirm', 'cancel', 'confirm', 'confirm'],
  });
  client.start();

  await vi.waitFor(() => expect(client.system.opened).toHaveLength(2));
  expect(questions(client.seen)).toEqual([
    'New Update Available',
    'Back Up',
    'New Update Available',
    'New Update Available',
    'Back Up',
    'Back up complete',
    'Back up complete',
  ]);
  expect(client.seen.filter(([what]) => what === 'toast')).toEqual([
    ['toast', 'Connection not stable. Please check your network and try again.', 'meanwhile'],
  ]);
  expect(pages(client.seen)).toEqual([]);
});

test.each(['http://stranger.example/app.apk', 'javascript:alert(1)', 7])(
  'the address %s for an update is ignored',
  async (url) => {
    const update = { available: false, params: { url } };
    service.control.faults({ path: settingsFile, status: 200, body: { android: { '2.9.2': update } } });
    const client = await open({ answers: ['confirm'] });
    client.start();
    await vi.waitFor(() => expect(client.system.opened).toEqual([`${service.url}/dl_live/android.apk`]));
  },
);

/** Signs `author` in on a phone, writes a message and ends the app. */
async function writeOn(folder: string | undefined, author: string, text: string): Promise<Client> {
  const client = await open({ folder });
  await client.signIn(author);
  const { privateChatStore } = client.stores;
  await client.chats.startChat(privateChatStore, '10040');
  await client.chats.sendText(privateChatStore, { text });
  const states = () => privateChatStore.message?.list.map(({ status }) => status);
  await vi.waitFor(() => expect(states()).toContain(ChatStatus.Fail)); // only friends can write to each other
  client.kill();
  return client;
}

test("a backup contains only its member's conversations, and only that member can load it", async () => {
  const { folder } = await writeOn(undefined, '10002', 'My secret');
  await writeOn(folder, leo, 'My own words');
  service.control.faults({ path: settingsFile, status: 200, body: { android: { '2.9.2': {} } } });
  const client = await open({ folder, answers: ['cancel', 'confirm', 'confirm'] });
  client.start();
  await vi.waitFor(() => expect(questions(client.seen)).toContain('Back up complete'));

  const address = String((service.control.change(leo, {}) as Record<string, unknown>).db_sync);
  expect((await fetch(address)).status).toBe(404);
  const headers = { Authorization: `Bearer ${client.stores.selfStore.token}` };
  const backup = Buffer.from(await (await fetch(address, { headers })).arrayBuffer());
  expect(backup.includes('My own words')).toBe(true);
  expect(backup.includes('My secret')).toBe(false);

  const database = new Sqlite(backup);
  expect(database.prepare('select distinct owner from Chat').all()).toEqual([{ owner: leo }]);
  expect(database.prepare('select count(*) count from ErrorLog').get()).toEqual({ count: 0 });
});

test('a backup that fails because the chats are unreadable does not blame the network', async () => {
  const folder = await phoneOf(leo);
  service.control.faults({ path: settingsFile, status: 200, body: { android: { '2.9.2': {} } } });
  const client = await open({ folder, answers: ['cancel', 'confirm'] });
  const { DbManager } = await import('../src/db/DbManager');
  vi.spyOn(await DbManager.getConn(), 'saveCopy').mockRejectedValue(new Error('disk full'));
  client.start();
  await vi.waitFor(() =>
    expect(client.seen).toContainEqual(['toast', 'Your chat history cannot be read.', undefined]),
  );
});

test('a forced update offers no backup when nobody is signed in', async () => {
  service.control.faults({ path: settingsFile, status: 200, body: { android: { '2.9.2': {} } } });
  const client = await open({ answers: ['dismiss', 'confirm'] });
  client.start();
  await vi.waitFor(() => expect(client.system.opened).toEqual([`${service.url}/dl_live/android.apk`]));
  expect(new Set(questions(client.seen))).toEqual(new Set(['New Update Available']));
});

test.each<[object, string]>([
  [{ flag_check: 0, gender: null }, 'ChooseSex'],
  [{ flag_check: 0, gender: 0, register_steps: [{ step: 2 }, { step: 3 }] }, 'UploadPictureScreen'],
  [{ flag_check: 1 }, 'WaitScreen'],
  [{ flag_check: -1 }, 'AuditRejectedScreen'],
  [{ flag_check: 2, information_flag: 0 }, 'PerfectInformationScreen'],
  [{ flag_check: 2, information_flag: 1 }, 'App'],
])('an applicant with %o comes to %s', async (state, page) => {
  service.control.change(applicant, state);
  const client = await open();
  await client.signIn(applicant);
  expect(pages(client.seen)).toEqual([page]);
  // All pages but the one for the profile need the socket, which tells applicants whether they were admitted.
  expect(client.stores.appStore.isSocketConnect).toBe(page !== 'PerfectInformationScreen');
});

test('a tapped push that started the app opens its page once, after the start', async () => {
  const client = await open({ folder: await phoneOf(leo) });
  client.system.openPush({ quillfen_type: '106', quillfen_content: { publisher_id: '10002' } });
  await client.start();
  expect(client.seen.at(-1)).toEqual(['open', 'App']);
  client.stores.appStore.setRoute('App', 'Home');
  client.stores.appStore.setRoute('App', 'Messages');
  await vi.waitFor(() => expect(client.seen.at(-1)).toEqual(['reset', 'ChatMain', { userId: '10002' }]));
  expect(client.seen.filter(([what]) => what === 'reset')).toHaveLength(1);
});

test('a tapped push asks before it closes a page with an unfinished form', async () => {
  const client = await open({ answers: ['confirm', 'cancel'] });
  await client.signIn(leo);
  client.stores.appStore.setRoute('App', 'OffencePage');
  const { askBeforeLeaving, confirmDiscard } = await import('../src/services/overlay/leaving');
  const saved = askBeforeLeaving(confirmDiscard);
  const tap = async () => {
    const before = client.seen.length;
    client.system.openPush({ quillfen_type: '106', quillfen_content: { publisher_id: '10002' } });
    await new Promise((resolve) => setTimeout(resolve, 50));
    return client.seen.slice(before).map(([what]) => what);
  };
  expect([await tap(), await tap()]).toEqual([['ask'], ['ask', 'reset']]);
  saved();
  expect(await tap()).toEqual(['reset']);
});

test.each([
  [{ quillfen_type: 80, quillfen_content: { party_id: '999' } }, 'PartyTabScreen'],
  [{ quillfen_type: 112, quillfen_content: { club_id: '999' } }, 'Club'],
])('a tapped push about something deleted says so, and opens the list: %o', async (push, list) => {
  const client = await open();
  await client.signIn(leo);
  client.stores.appStore.setRoute('App', 'Home');
  client.system.openPush(push);
  await vi.waitFor(() =>
    expect(client.seen.slice(-2)).toEqual([
      ['reset', list, undefined],
      ['toast', 'This no longer exists', undefined],
    ]),
  );
});

test('a tapped push about a red packet opens it above the Club tab', async () => {
  const client = await open();
  await client.signIn(leo);
  const { clubApi } = await import('../src/api/clubApi');
  const club_id = String(client.stores.selfStore.createClubList[0].id);
  const packet = {
    type: PackType.Reward,
    total_money: 100,
    user_num: 2,
    memo: '',
    message_no: 'p1',
    club_id,
  };
  const { id } = await clubApi.sendClubPacket(packet);
  client.stores.appStore.setRoute('App', 'Home');
  client.system.openPush({ quillfen_type: 114, quillfen_content: { packet_id: id } });
  const page = ['open', 'PacketDetail', expect.objectContaining({ packetDetail: expect.anything() })];
  await vi.waitFor(() => expect(client.seen.slice(-2)).toEqual([['reset', 'Club', undefined], page]));
});

test('a crash report is stored, and sent at the next start until the service accepts it', async () => {
  const first = await open();
  await first.installCrashReports();
  first.system.fail(new Error('out of gold'));
  await vi.waitFor(() => expect(first.system.restarts.count).toBe(1));

  const reported = async () => {
    const { installCrashReports, kill } = await open({ folder: first.folder });
    await installCrashReports();
    kill();
    return service.control.reports().map(({ path, body }) => {
      const { error, userInfo } = body as Record<string, string>;
      return [path, error, userInfo];
    });
  };
  service.control.faults({ path: '/crash/*', status: 503 });
  expect(await reported()).toEqual([]);
  const report = ['/crash/1.1/classes/errorlog', expect.stringContaining('out of gold'), 'null'];
  expect(await reported()).toEqual([report]);
  expect(await reported()).toEqual([report]);
});

test('an app that crashes at every start does not restart endlessly', async () => {
  const first = await open();
  await first.installCrashReports();
  first.system.fail(new Error('always'));
  await vi.waitFor(() => expect(first.system.restarts.count).toBe(1));
  const second = await open({ folder: first.folder });
  await second.installCrashReports();
  await second.system.fail(new Error('always'));
  expect(second.system.restarts.count).toBe(0);
});

const databaseOf = (folder: string) => join(folder, 'corvida_data.db');
const lost = 'The chats saved on this device could not be opened. New messages arrive as usual.';
const told = ({ seen }: Client) => seen.flatMap(([what, , text]) => (what === 'ask' ? [text] : []));

test.each<[string, (file: Buffer) => Buffer]>([
  ['is no SQLite file any more', () => Buffer.from('what a broken phone has left of it'.repeat(99))],
  ['is damaged after its first page', (file) => file.fill('broken', 4096)],
])('a database that %s is kept aside, and a new one takes its place', async (_, damage) => {
  const folder = await phoneOf(leo);
  const file = databaseOf(folder);
  const damaged = damage(readFileSync(file));
  writeFileSync(file, damaged);
  service.control.message('10002', { to: leo, text: 'Are you there?' });

  // If the app notices only while it runs that the database is damaged, it restarts with a new one.
  const first = await open({ folder });
  await Promise.race([first.start(), vi.waitFor(() => expect(first.system.restarts.count).toBe(1))]);
  first.kill();
  const client = await open({ folder });
  await client.start();
  await reaches(client, 'App');
  await vi.waitFor(() => expect([...told(first), ...told(client)]).toEqual([lost]));
  const words = () => client.chatDao.queryPage(leo, '10002', ChatType.Private, 0, 9);
  await vi.waitFor(async () => expect((await words()).list).not.toEqual([]));
  expect(readFileSync(file).equals(damaged)).toBe(true);
});

test('a database that is locked by another process is not replaced', async () => {
  const folder = await phoneOf(leo);
  const other = new Sqlite(databaseOf(folder));
  other.exec('begin exclusive');
  const client = await open({ folder });
  const { persisted } = await import('../src/core/persisted');
  const { DbManager } = await import('../src/db/DbManager');
  await expect(DbManager.getConn()).rejects.toThrow('locked');
  expect(await persisted.databaseName.get()).toBe('corvida_data.db');
  other.close();
  await vi.waitFor(() => DbManager.getConn());
  client.kill();
});
