import { beforeEach, expect, test } from 'vitest';
import { config } from './config';
import { debugRecorder } from './debugRecorder';
import { installUi } from './ui';

let toasts = 0;
beforeEach(() => {
  config.debug = true;
  debugRecorder.clearAll(true);
  debugRecorder.clearSocketConnData(true);
  toasts = 0;
  installUi({ toast: () => toasts++ } as unknown as Parameters<typeof installUi>[0]);
});

const request = (url: string) =>
  debugRecorder.insertFetchData(debugRecorder.createReqProgress(url, {}, 'GET'));

test('a released app records nothing', () => {
  config.debug = false;
  request('/x');
  debugRecorder.insertSocketConnData('connect:1');
  debugRecorder.clearAll();
  expect(debugRecorder.history).toEqual([]);
  expect(debugRecorder.socketConnHistory).toEqual([]);
  expect(toasts).toBe(0);
});

test('the newest hundred requests stay, and one can be removed', () => {
  for (let n = 0; n <= 100; n++) request(`/${n}`);
  const { history } = debugRecorder;
  expect([history.length, history[0].url, history[99].url]).toEqual([100, '/100', '/1']);
  debugRecorder.removeData(history[0]);
  expect(debugRecorder.history[0].url).toBe('/99');
});

test('the progress of an update is one line, which is replaced', () => {
  debugRecorder.insertUpdateData('checking');
  for (const percent of [1, 50, 100]) debugRecorder.insertUpdateData(`${percent}%`, true);
  expect(debugRecorder.updateProcess).toEqual([expect.stringMatching(/^\[\d\d:\d\d:\d\d\]100%$/)]);
});

test('clearing everything shows one toast, and keeps the log of connections', () => {
  request('/x');
  debugRecorder.insertSocketConnData('connect:1');
  debugRecorder.clearAll();
  expect(toasts).toBe(1);
  expect(debugRecorder.history).toEqual([]);
  expect(debugRecorder.socketConnHistory).toHaveLength(1);
});

test('secrets are masked wherever they stand', () => {
  const headers = { Authorization: 'Bearer s3cret', 'Content-Type': 'application/json' };
  const body = JSON.stringify({ mobile: '139', password: 's3cret', captcha: 's3cret' });
  const record = debugRecorder.createReqProgress('/front?id_number=s3cret&side=1', { headers, body }, 'POST');
  debugRecorder.insertFetchData({
    ...record,
    responseBody: { list: [{ alipay_account: 's3cret', nickname: 'Ann' }] },
    error: '{"token":"s3cret"}',
  });
  const data = JSON.stringify({ token: 's3cret' });
  debugRecorder.insertSocketData({ event: 'same_device_logout', data, type: '1', time: '' });
  const kept = JSON.stringify([debugRecorder.history, debugRecorder.socketHistory]);
  expect(kept).not.toContain('s3cret');
  for (const harmless of ['139', 'side=1', 'Ann', 'application/json', 'Bearer'])
    expect(kept).toContain(harmless);
});

test('a record that is nested without end is cut off', () => {
  const data = '['.repeat(20_000) + ']'.repeat(20_000);
  for (const endless of [data, JSON.parse(data)])
    debugRecorder.insertSocketData({ event: 'private msg', data: endless, type: '1', time: '' });
  expect(JSON.stringify(debugRecorder.socketHistory).length).toBeLessThan(1000);
});
