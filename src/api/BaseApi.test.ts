import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, test, vi } from 'vitest';
import { config } from '../core/config';
import { ApiEvent, FileType, TouristAuthType } from '../core/enums';
import { installErrorLog } from '../core/errorLog';
import { eventConfig } from '../core/eventConfig';
import { monotonicNow } from '../core/monotonicNow';
import { forgetLogin, persisted } from '../core/persisted';
import { createStores } from '../core/registry';
import { sleep } from '../core/sleep';
import { keyValue } from '../platform/keyValue';
import { life } from '../platform/life/index.node';
import { BaseApi, type RequestOptions } from './BaseApi';
import { cacheResponse } from './responseCache';
import type { SecondTry } from './secondTry';
import { prefetchPaths } from './sending';
import { failureOf, type Reply, testBackend } from './testing/backend';

class Probe extends BaseApi {
  read = (path: string, query?: object, options?: RequestOptions) => this.get<object>(path, query, options);
  readRecord = (path: string) => this.getRecord<{ id: number }>(path);
  write = (path: string, body?: object, options?: RequestOptions) =>
    this.post(path, 'idempotent', body, options);
  try = (path: string, secondTry: SecondTry) => this.post(path, secondTry);
  send = (path: string, file: string, type: FileType) =>
    this.upload(path, 'idempotent', { path: file, type });
  report = (body: object) => this.postWithoutLogin('/logs/error_log', body);
}
const api = new Probe();

const backend = testBackend();
let logged: string[] = [];
const stores = createStores();

beforeEach(() => {
  config.api.overtime = 8000;
  logged = [];
  installErrorLog((line) => logged.push(line));
});

const setConnected = (isConnect: boolean) => Object.assign(stores.appStore, { isConnect });

const refused = (phrase: string) => JSON.stringify({ error_message: phrase });
const { TokenExpired, Unstable, Unclear, Disconnect, ServerError, TouristAuth } = ApiEvent;

interface Case {
  status: number;
  body?: string;
  type?: string;
  options?: RequestOptions;
  /** What happens to the app while the response is on its way. */
  meanwhile?: () => void;
  /** The event that a failed GET or POST emits, which is also the failure's `apiError`. */
  get?: ApiEvent;
  post?: ApiEvent;
  /** The failure has its `apiError`, but no event is emitted: somebody has signed in again meanwhile. */
  silent?: boolean;
  logged?: boolean;
}

const newLogin = () => Object.assign(stores.selfStore, { token: 'next' });

test.each<Case>([
  { status: 401, get: TokenExpired, post: TokenExpired, logged: true },
  { status: 401, options: { ignoreErrors: [401] } },
  { status: 401, meanwhile: newLogin, get: TokenExpired, post: TokenExpired, silent: true },
  { status: 403, body: refused('U R Tourist'), get: TouristAuth, post: TouristAuth },
  { status: 403, body: refused('Club Banned') },
  { status: 404 },
  { status: 409 },
  { status: 413, post: Unstable },
  { status: 455, options: { ignoreErrors: [455] }, logged: true },
  { status: 501, body: refused('Closed until noon'), get: ServerError, post: ServerError },
  { status: 500, post: Unstable, logged: true },
  { status: 500, meanwhile: () => setConnected(false), post: Disconnect, logged: true },
])('a failed request is reported to its caller, the member and the error log: %o', async (row) => {
  for (const verb of ['get', 'post'] as const) {
    setConnected(true);
    stores.selfStore.token = 'mine';
    eventConfig.clearApiEvent();
    logged = [];
    backend.reply = () => {
      row.meanwhile?.();
      return row;
    };
    const call = verb === 'get' ? api.read('/x', {}, row.options) : api.write('/x', {}, row.options);
    const failure = await failureOf(call);
    expect(failure).toMatchObject({ status: row.status, apiServerTime: '1700000000000' });
    expect(failure.apiError).toBe(row[verb]);
    expect(failure.shown).toBe(row[verb] !== undefined);
    expect(eventConfig.apiEvent?.type).toBe(row.silent ? undefined : row[verb]);
    expect(logged).toHaveLength(row.logged ? 1 : 0);
  }
});

test('the event of a failure says which prompt a guest sees, and why the service is closed', async () => {
  backend.reply = () => ({ status: 403, body: refused('U R Tourist') });
  await failureOf(api.write('/gift', {}, { touristAuthType: TouristAuthType.Friend }));
  expect(eventConfig.apiEvent?.apiParams?.touristAuthType).toBe(TouristAuthType.Friend);
  backend.reply = () => ({ status: 501, body: refused('Closed until noon') });
  await failureOf(api.read('/x'));
  expect(eventConfig.apiEvent?.params).toBe('Closed until noon');
});

test('a refusal has the phrase and the fields of its response', async () => {
  backend.reply = () => ({ status: 403, body: '{"error_message":"Diamond Not Enough","least_diamond":30}' });
  const failure = await failureOf(api.write('/x'));
  expect(failure.message).toBe('Diamond Not Enough');
  expect(failure.body.least_diamond).toBe(30);
});

test.each<[SecondTry, sent: number, told?: ApiEvent]>([
  ['idempotent', 2, Unstable],
  ['not idempotent', 1, Unclear],
  ['caller checks', 1],
  [{ doneIf: ['Has Sent'] }, 2, Unstable],
  [{ doneIf: ['Has Sent'], onlyByHand: true }, 1, Unclear],
])('without a response, a request whose second try is %o is sent %i times', async (secondTry, sent, told) => {
  backend.reply = () => 'cut';
  expect((await failureOf(api.try('/x', secondTry))).apiError).toBe(told);
  expect(eventConfig.apiEvent?.type).toBe(told);
  expect(backend.received).toHaveLength(sent);
});

test('a GET without a response is repeated', async () => {
  backend.reply = () => 'cut';
  expect(await failureOf(api.read('/x'))).toMatchObject({ error: 'Network request failed' });
  expect(backend.received).toHaveLength(9);

  backend.received = [];
  backend.reply = () => (backend.received.length < 3 ? 'cut' : { body: '{"ok":1}' });
  expect(await api.read('/x')).toEqual({ ok: 1, apiServerTime: '1700000000000' });
});

test('a request to a silent service fails after the timeout, and is not logged', async () => {
  config.api.overtime = 50;
  backend.reply = () => 'silent';
  expect(await failureOf(api.read('/x'))).toMatchObject({ error: 'Timeout has occurred' });
  expect((await failureOf(api.try('/x', 'not idempotent'))).apiError).toBe(Unclear);
  expect(backend.received).toHaveLength(2);
  expect(logged).toEqual([]);
});

test('without a connection nothing but a GET is sent', async () => {
  setConnected(false);
  expect(await failureOf(api.write('/x'))).toMatchObject({ apiError: Disconnect, shown: true });
  expect(eventConfig.apiEvent?.type).toBe(Disconnect);
  expect(backend.received).toEqual([]);
  await api.read('/x');
  expect(backend.received).toHaveLength(1);
});

const loginPage = '<!DOCTYPE html><html><h1>Welcome to our hotel</h1></html>';

test.each<Reply>([
  { status: 200, type: 'text/html; charset=utf-8', body: loginPage },
  { status: 200, body: loginPage },
  { status: 200, body: '{"half' },
  { status: 401, type: 'text/html', body: loginPage },
  { status: 403, type: 'text/html', body: loginPage },
  { status: 502, type: 'text/html', body: '<h1>Bad Gateway</h1>' },
  { status: 503 },
  { status: 504, type: 'text/plain', body: 'upstream request timeout' },
])("a response that is not the service's own leaves the outcome unknown: %o", async (reply) => {
  const file = join(life.folder, 'photo');
  writeFileSync(file, 'the picture');
  backend.reply = () => reply;
  for (const call of [api.read('/x'), api.write('/x'), api.send('/x', file, FileType.Image)])
    expect(await failureOf(call)).toMatchObject({ unanswered: true, message: 'Unreadable answer' });
  // The member is only told that the network is bad: the login page of a hotel's Wi-Fi must not sign her out.
  expect(eventConfig.apiEvent?.type).toBe(Unstable);
});

test('a status 503 with a phrase of the service is a refusal', async () => {
  backend.reply = () => ({ status: 503, body: refused('Back at noon') });
  expect(await failureOf(api.write('/x'))).toMatchObject({ status: 503, unanswered: false });
});

test('a response can be an array, null or plain text, but not a record whose list is missing', async () => {
  backend.reply = () => ({ body: '[1,2]' });
  expect(await api.read('/x')).toMatchObject({ length: 2, apiServerTime: '1700000000000' });
  backend.reply = () => ({ body: 'null' });
  expect(await api.read('/x')).toBeNull();
  backend.reply = () => ({ body: 'hello', type: 'text/plain' });
  expect(await api.read('/x')).toBe('hello');
  backend.reply = () => ({ body: '{"list": "none", "total": 3}' });
  expect(await failureOf(api.read('/x'))).toMatchObject({ unanswered: true });
});

test('a request for one record fails if the response has no id', async () => {
  backend.reply = () => ({ body: '{"id": 0}' });
  expect(await api.readRecord('/x')).toMatchObject({ id: 0 });
  for (const body of ['{}', 'null', '[]']) {
    backend.reply = () => ({ body });
    expect(await failureOf(api.readRecord('/x'))).toMatchObject({ unanswered: true });
  }
});

test('a response that comes after its member has signed out is dropped', async () => {
  backend.reply = () => {
    newLogin();
    return { body: '{"nickname":"Leo"}' };
  };
  expect(await failureOf(api.read('/users/info'))).toMatchObject({ shown: true });
  expect(eventConfig.apiEvent).toBeUndefined();
});

test('a repeated GET keeps its login, whoever has signed in meanwhile', async () => {
  backend.reply = () => {
    newLogin();
    return backend.received.length < 4 ? 'cut' : { body: '{"nickname":"Leo"}' };
  };
  expect(await failureOf(api.read('/users/info'))).toMatchObject({ shown: true });
  expect(backend.received.map(({ headers }) => headers.authorization)).toEqual(Array(4).fill('Bearer mine'));
});

test.each<SecondTry>(['idempotent', { doneIf: [409] }])(
  'a change without a response is neither repeated nor stored once its member has signed out: %o',
  async (secondTry) => {
    await persisted.lostResponses.remove();
    backend.reply = () => {
      Object.assign(stores.selfStore, { token: 'next', userInfo: { id: '99' } });
      return 'cut';
    };
    expect(await failureOf(api.try('/users/info', secondTry))).toMatchObject({ unanswered: true });
    expect(backend.received.map(({ headers }) => headers.authorization)).toEqual(['Bearer mine']);
    expect(await persisted.lostResponses.get()).toEqual({ list: [] });
  },
);

test('a status 401 ends no login while nobody is signed in', async () => {
  stores.selfStore.token = undefined;
  backend.reply = () => ({ status: 401 });
  expect(await failureOf(api.read('/users/clubs'))).toMatchObject({ status: 401, shown: false });
  expect(eventConfig.apiEvent).toBeUndefined();
});

test('a prefetched response is used once, for the same request of the same member', async () => {
  const synced = vi.fn();
  stores.appStore.syncServeTime = synced;
  backend.reply = () => ({ status: backend.received.length === 1 ? 401 : 200 });
  prefetchPaths(3, ['/users/info'], 'mine');
  await vi.waitFor(() => expect(backend.received).toHaveLength(1));
  await sleep(50);
  expect(eventConfig.apiEvent).toBeUndefined();

  stores.selfStore.token = 'other';
  await api.read('/users/info');
  expect(backend.received).toHaveLength(2);
  stores.selfStore.token = 'mine';
  expect((await failureOf(api.read('/users/info'))).apiError).toBe(TokenExpired);
  expect(backend.received).toHaveLength(2);

  prefetchPaths(3, ['/config'], 'mine');
  await sleep(50);
  await api.read('/config');
  const asked = synced.mock.lastCall![1];
  // To set its clock, the app needs the time when the prefetch was sent: its response was used 50 ms later.
  expect(monotonicNow() - asked).toBeGreaterThan(45);
  await api.read('/config');
  expect(backend.received).toHaveLength(4);
});

test('a query is encoded and added to the one in the path', async () => {
  await api.read('/clubs?kind=1', { name: 'a&b c', pos: 0, time: null, all: false });
  expect(backend.received[0].line).toBe('GET /clubs?kind=1&name=a%26b%20c&pos=0&all=false');
  expect(backend.received[0].headers.authorization).toBe('Bearer mine');
});

test('a failed request returns the cached response, but only to the same member', async () => {
  const page = (time: number) =>
    api.read('/strangers', { type: 1, limit: 20, pos: 0, time }, { canCache: true });
  backend.reply = () => ({ body: '{"list":[7]}' });
  await page(99);
  const stored = () => keyValue.get('apiCache:/strangers@1234@type=1&limit=20&pos=0&');
  await vi.waitFor(async () => expect(await stored()).toContain('[7]'));
  backend.reply = () => ({ status: 500 });
  expect(await page(100)).toEqual({ list: [7], apiServerTime: '1700000000000' });
  stores.selfStore.userInfo!.id = '99';
  expect((await failureOf(page(100))).status).toBe(500);
});

test('a full cache of responses loses the oldest and those of earlier versions, also when one is too large for it', async () => {
  await keyValue.clear();
  await keyValue.set('apiCache:/of-an-earlier-version', '[]');
  const kept = async () => (await keyValue.keys()).filter((key) => key.startsWith('apiCache:'));
  const tooLarge = 6;
  for (const user_id of [1, 2, 3, 4, 3, tooLarge, 5]) {
    const length = user_id === tooLarge ? 1_100_000 : 300_000;
    backend.reply = () => ({ body: JSON.stringify({ list: ['x'.repeat(length)] }) });
    await api.read('/world_moment', { user_id }, { canCache: true });
  }
  const newest = [3, 4, 5].map((id) => `apiCache:/world_moment@1234@user_id=${id}&`);
  await vi.waitFor(async () => expect((await kept()).sort()).toEqual(newest));
});

test('responses that came just before a sign-out are not cached after it', async () => {
  await keyValue.clear();
  for (const page of [1, 2, 3, 4]) cacheResponse(`apiCache:/ranking@1234@${page}`, {});
  newLogin();
  await forgetLogin();
  await cacheResponse('apiCache:/later', {}); // stored last: the earlier calls have ended by then
  expect((await keyValue.keys()).filter((key) => key.startsWith('apiCache:'))).toEqual(['apiCache:/later']);
});

test('secrets stay out of the error log', async () => {
  backend.reply = () => ({ status: 500, body: '{"token":"t0p"}' });
  await failureOf(api.write('/users/login', { mobile: '139', password: 's3cret', captcha: '4711' }));
  expect(logged[0]).not.toMatch(/s3cret|4711|t0p/);
});

test('a failed upload of the error log neither ends the login nor is logged', async () => {
  backend.reply = () => ({ status: 401 });
  expect(await failureOf(api.report({}))).toMatchObject({ status: 401, shown: false });
  expect(eventConfig.apiEvent).toBeUndefined();
  expect(logged).toEqual([]);
});

test('a file is uploaded as a form, and one of an unknown type not at all', async () => {
  const file = join(life.folder, 'photo');
  writeFileSync(file, 'the picture');
  await api.send('/users/file', file, FileType.Gif);
  expect(backend.received[0].headers['content-type']).toMatch(/^multipart\/form-data; boundary=/);
  expect(backend.received[0].body).toMatch(/name="media"; filename="img.gif".*image\/png.*the picture/s);
  expect((await failureOf(api.send('/users/file', file, FileType.OldAudio))).message).toBe(
    'not support fileType',
  );
  backend.reply = () => ({ status: 403, body: refused('Too Large') });
  await failureOf(api.send('/users/file', file, FileType.Image));
  expect(backend.received).toHaveLength(2);
  expect(logged).toHaveLength(1);
});
