import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { request as call, type OutgoingHttpHeaders } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { addressInNetwork } from '../scripts/network.mjs';
import { type Service, startService } from './service';
import { Device, privateText, request } from './testing/device';

const leo = '10001';
const yueran = '10002';
const stranger = '10040';

let service: Service;
beforeEach(async () => {
  service = await startService({ port: 0, quiet: true });
});
afterEach(() => service.stop());

test('an SMS code signs in a new number once, and creates its account', async () => {
  const phone = { mobile: '13900001111', area_code: '+86' };
  await request(service, 'POST', '/users/captcha', { ...phone, type: 4 });
  const captcha = service.control.sms(phone.mobile).code;
  const wrong = captcha === '0000' ? '1111' : '0000';
  const tryWith = async (code: string) =>
    (await request(service, 'POST', '/users/verify_code', { ...phone, captcha: code })).body;

  expect(await tryWith(wrong)).toEqual({ error_message: 'Verify Failure' });
  const { token } = await tryWith(captcha);
  expect(await tryWith(captcha)).toEqual({ error_message: 'Verify Not Num' });

  const own = (await request(service, 'GET', '/users/info', undefined, String(token))).body;
  expect(own).toMatchObject({ gender: null, flag_check: 0, flag_password: 0, mobile: phone.mobile });
});

test('a new password needs an SMS code that was checked before, and replaces the old password', async () => {
  const phone = { mobile: '13800000001', area_code: '+86' };
  const reset = (captcha: string) =>
    request(service, 'PUT', '/users/password', { ...phone, password: 'new one', captcha });
  const signIn = (password: string) => request(service, 'POST', '/users/login', { ...phone, password });

  await request(service, 'POST', '/users/captcha', { ...phone, type: 2 });
  const captcha = service.control.sms(phone.mobile).code;
  expect((await reset(captcha)).body).toEqual({ error_message: 'Verify Overtime' });
  await request(service, 'POST', '/users/verify', { ...phone, type: 2, captcha });
  expect((await reset(captcha)).status).toBe(200);
  expect((await reset(captcha)).body).toEqual({ error_message: 'Verify Overtime' });

  expect((await signIn('corvida')).body).toEqual({ error_message: 'Wrong Password' });
  expect((await signIn('new one')).body.token).toBeTruthy();
});

test('a sign-in on a second device ends the one on the first', async () => {
  const first = await Device.signIn(service, leo);
  const goodbye = vi.fn();
  const socket = await first.connect({ same_device_logout: goodbye });
  const second = await Device.signIn(service, leo);

  await vi.waitFor(() => expect(socket.connected).toBe(false));
  expect(goodbye).toHaveBeenCalledWith({ token: first.token });
  expect((await first.call('GET', '/friends')).status).toBe(401);
  await expect(first.connect()).rejects.toThrow('401');
  expect((await second.call('GET', '/friends')).status).toBe(200);
  expect((await second.connect()).connected).toBe(true);
});

test('messages wait until they are acknowledged, and come in a batch with the newest first', async () => {
  const [from, to] = [await Device.signIn(service, leo), await Device.signIn(service, yueran)];
  const sender = await from.connect();
  const send = (id: string, receiver = yueran) =>
    sender.emitWithAck('private msg', privateText(receiver, id, `text ${id}`, '666'));

  const deaf = await to.connect({ 'private msg': () => false });
  expect([await send('a'), await send('b'), await send('b')]).toEqual(['s', 's', 's']);
  expect(await send('x', stranger)).toBe('pm no relationship');
  deaf.close();

  type Item = { datetime: number; data: { from: number; msg: string } };
  const batches: Item[][] = [];
  const later = await to.connect({ 'msg offline': (batch: Item[]) => void batches.push(batch) });
  await vi.waitFor(() => expect(batches).toHaveLength(1));
  expect(batches[0].map(({ data }) => [data.from, JSON.parse(data.msg).id])).toEqual([
    [Number(leo), 'b'],
    [Number(leo), 'a'],
  ]);
  await vi.waitFor(() =>
    expect(service.control.messages(leo, yueran).every(({ acknowledged }) => acknowledged)).toBe(true),
  );
  later.close();
  const again = vi.fn();
  await to.connect({ 'msg offline': again });
  await send('c');
  expect(again).not.toHaveBeenCalled();
});

test('events that are too large for one packet all arrive, in their order', async () => {
  const device = await Device.signIn(service, yueran);
  const text = 'x'.repeat(4_000_000);
  const sent = Array.from({ length: 27 }, (_, number) => number);
  for (const number of sent)
    service.control.event({ to: yueran, event: 'pay_result', data: { number, text }, raw: true });

  const received: number[] = [];
  await device.connect({
    'event offline': (batch: { event: string; data: { number: number } }[]) => {
      const items = batch.toReversed().filter(({ event }) => event === 'pay_result');
      received.push(...items.map(({ data }) => data.number));
    },
  });
  await vi.waitFor(() => expect(received).toEqual(sent));
});

test('a restart keeps sign-ins, unread messages and the order of ids', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'service-'));
  const dataFile = join(folder, 'state.json');
  const before = await startService({ port: 0, quiet: true, dataFile });
  const device = await Device.signIn(before, yueran);
  before.control.message(leo, { to: yueran, text: 'are you there?' });
  before.control.event({ to: yueran, event: 'pay_result' });
  await before.stop();

  const after = await startService({ port: 0, quiet: true, dataFile });
  after.control.event({ to: yueran, event: 'pay_result' });
  const received: Record<string, unknown[]> = {};
  const keep = (name: string) => (batch: unknown[]) => {
    received[name] = batch;
  };
  device.service = after;
  await device.connect({
    'msg offline': keep('messages'),
    'event offline': keep('events'),
  });
  await vi.waitFor(() => expect(Object.keys(received)).toHaveLength(2));
  expect(JSON.stringify(received.messages)).toContain('are you there?');
  const ids = (received.events as { data: { event_id: number } }[]).map(({ data }) => data.event_id);
  expect(ids[0]).toBeGreaterThan(ids[1]);
  await after.stop();
  rmSync(folder, { recursive: true });
});

test('after the service was down, one fetch brings a phone to the end of the world channel', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'service-'));
  const dataFile = join(folder, 'state.json');
  await (await startService({ port: 0, quiet: true, dataFile })).stop();
  const old = JSON.parse(readFileSync(dataFile, 'utf8'));
  old.worldNext -= 10_000;
  for (const item of old.world) item.pos -= 10_000;
  writeFileSync(dataFile, JSON.stringify(old));

  const after = await startService({ port: 0, quiet: true, dataFile });
  const device = await Device.signIn(after, yueran);
  const batches: { pos: number }[][] = [];
  const socket = await device.connect({
    'worldchat:msg': ({ data }: { data: { pos: number }[] }) => void batches.push(data),
  });
  const fetch = async (pos: number) => {
    socket.emit('worldchat:fetch', { pos, limit: 100 });
    const count = batches.length + 1;
    await vi.waitFor(() => expect(batches).toHaveLength(count));
    return batches.at(-1)!;
  };
  const missed = await fetch(old.worldNext);
  expect(missed[0].pos).toBe(old.worldNext);
  expect(await fetch(missed.at(-1)!.pos + 1)).toEqual([]);
  await after.stop();
  rmSync(folder, { recursive: true });
});

test('control calls make requests fail, swap and repeat events, and refuse connections', async () => {
  const device = await Device.signIn(service, yueran);
  const { control } = service;

  control.faults({ path: '/friends/top', method: 'PUT', status: 500, body: { error_message: 'no' } });
  const pin = () => device.call('PUT', '/friends/top', { user_id: leo, action: 1 });
  expect([(await pin()).status, (await pin()).status]).toEqual([500, 200]);

  const isPinned = async () =>
    JSON.stringify((await device.call('GET', '/friends')).body).includes('"flag_top":1');
  const unpin = () => device.call('PUT', '/friends/top', { user_id: leo, action: 0 });
  control.faults({ path: '/friends/top', lose: 'request' });
  await expect(unpin()).rejects.toThrow();
  expect(await isPinned()).toBe(true);
  control.faults({ path: '/friends/top', lose: 'answer' });
  await expect(unpin()).rejects.toThrow();
  expect(await isPinned()).toBe(false);

  const texts: string[] = [];
  const read = ({ data }: { data: { msg: string } }) => {
    texts.push(JSON.parse(data.msg).content.text);
  };
  const socket = await device.connect({ 'private msg': read });
  const write = (text: string) => control.message(leo, { to: yueran, text });
  control.sockets(yueran, 'swap');
  write('second');
  write('first');
  control.sockets(yueran, 'repeat');
  write('twice');
  await vi.waitFor(() => expect(texts).toEqual(['first', 'second', 'twice', 'twice']));

  control.sockets(yueran, 'refuse');
  control.sockets(yueran, 'cut');
  await vi.waitFor(() => expect(socket.connected).toBe(false));
  await expect(device.connect()).rejects.toThrow(/websocket error/);
  control.sockets(yueran, 'accept');
  await vi.waitFor(() => expect(socket.connected).toBe(true));
});

/** Resolves to the status of a response. Unlike `fetch`, it can send any header. */
const statusOf = (url: string, path: string, headers: OutgoingHttpHeaders, method = 'GET') =>
  new Promise((resolve, reject) => {
    const { hostname, port } = new URL(url);
    const type = { 'content-type': 'application/json' };
    const request = call({ hostname, port, path, method, headers: { ...type, ...headers } });
    request.on('response', (response) => resolve(response.resume().statusCode)).on('error', reject);
    request.end(method === 'POST' ? '{}' : undefined);
  });

test('every control call works as README.md shows it, in a new world', async () => {
  await request(service, 'POST', '/users/captcha', { mobile: '13800000001', area_code: '+86', type: 4 });
  const examples = readFileSync('README.md', 'utf8').matchAll(
    /`curl (?:-X (\w+) )?"?\$C([^\s"`]+)"?(?: --json '([^']+)')?`/g,
  );
  const failed: string[] = [];
  for (const [example, method, path, body] of examples) {
    const address = `${service.url}/control${path.replace('ID', service.control.clubs()[0].id)}`;
    const headers: HeadersInit = body ? { 'Content-Type': 'application/json' } : {};
    const answer = await fetch(address, { method: method ?? (body ? 'POST' : 'GET'), headers, body });
    const hasChangedNothing = body && (await answer.text()) === '[]';
    if (!answer.ok || hasChangedNothing) failed.push(example);
  }
  expect(failed).toEqual([]);
});

test('other web sites cannot call the service, not even through a host name of their own', async () => {
  const { port } = new URL(service.url);
  const app = { origin: 'http://localhost:8081' };
  const site = { origin: 'https://example.com' };
  const renamed = { host: `example.com:${port}` };
  const asked: [path: string, headers: OutgoingHttpHeaders, method: string, status: number][] = [
    ['/control/clock', app, 'POST', 200],
    ['/control/clock', site, 'POST', 403],
    ['/control/clock', { origin: 'null' }, 'POST', 403],
    ['/control/members', renamed, 'GET', 403],
    ['/%63ontrol/members', renamed, 'GET', 403],
    ['/control/clubs/__proto__', app, 'POST', 404],
    ['/api/users/login', site, 'OPTIONS', 403],
    // A phone opens the payment page at the service's address in the network.
    ['/pay/done', { host: '192.168.0.2:8082', origin: 'http://192.168.0.2:8082' }, 'GET', 200],
  ];
  for (const [path, headers, method, status] of asked)
    expect([path, headers, await statusOf(service.url, path, headers, method)]).toEqual([
      path,
      headers,
      status,
    ]);
});

const host = await addressInNetwork();
test.skipIf(!host)(
  'phones in the same network reach the service, but only this machine can call /control',
  async () => {
    const folder = mkdtempSync(join(tmpdir(), 'service-'));
    const dataFile = join(folder, 'data.json');
    const alone = await startService({ port: 0, quiet: true, dataFile });
    await alone.stop();
    const open = await startService({ port: 0, host, quiet: true, dataFile });
    const own = { host: 'localhost' };
    const asked: [path: string, headers: OutgoingHttpHeaders, status: number][] = [
      ['/media/icon/rose.png', {}, 200],
      ['/control/members', {}, 403],
      ['/control/members', own, 403],
      ['/%63ontrol/members', own, 403],
      ['http://localhost/control/members', own, 403],
      ['//control/members', own, 404],
      ['/control/members', { ...own, 'x-forwarded-for': '127.0.0.1', forwarded: 'for=127.0.0.1' }, 403],
    ];
    for (const [path, headers, status] of asked)
      expect([path, headers, await statusOf(open.url, path, headers)]).toEqual([path, headers, status]);
    const { port } = new URL(open.url);
    expect(await statusOf(`http://127.0.0.1:${port}`, '/control/members', {})).toBe(200);
    await open.stop();
    // Saved links now contain the address under which phones reach the service.
    expect(readFileSync(dataFile, 'utf8')).toContain(`${open.url}/media/`);
    expect(readFileSync(dataFile, 'utf8')).not.toContain(alone.url);
    rmSync(folder, { recursive: true });
  },
);

test.each([
  ['members/10001', { diamonds: 500 }, 'Unknown: diamonds'],
  ['members/10001/top-up', {}, 'Missing: diamonds'],
  ['faults', { path: '/gifts', loose: 'answer' }, 'Unknown: loose'],
])('the control call %s refuses unknown and missing parameters: %j', async (call, body, reason) => {
  const before = service.control.change(leo, {});
  const response = await fetch(`${service.url}/control/${call}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  expect(response.status).toBe(400);
  expect((await response.json()).error_message).toContain(reason);
  expect(service.control.change(leo, {})).toEqual(before);
});

test('the service starts in plain Node.js, where no module of the phone can be loaded', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'service-'));
  const script = join(import.meta.dirname, 'index.ts');
  const alone = spawn(process.execPath, ['--import', import.meta.resolve('tsx'), script], {
    cwd: folder,
    env: { ...process.env, SERVICE_PORT: '0' },
  });
  const said = await new Promise<string>((resolve) => {
    alone.stdout.once('data', (text) => resolve(String(text)));
    alone.stderr.once('data', (text) => resolve(String(text)));
  });
  const ended = new Promise((done) => alone.once('exit', done));
  alone.kill();
  await ended;
  rmSync(folder, { recursive: true });
  expect(said).toContain('The local service answers');
});
