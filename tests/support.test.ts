import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Service, startService } from '../service/service';
import { type Client, newClient } from './client';

const leo = '10001';
let service: Service;
let client: Client;
let agent: typeof import('../src/platform/support/index.node').agent;
let write: (line: string) => Promise<unknown>;

beforeEach(async () => {
  service = await startService({ port: 0, quiet: true });
  client = await newClient(service);
  agent = (await import('../src/platform/support/index.node')).agent;
  const { errorLogSerivce } = await import('../src/services/errorLog/errorLogSerivce');
  write = (line) => errorLogSerivce.saveErrorLog(line);
  await client.signIn(leo);
});
afterEach(async () => {
  client.kill();
  await service.stop();
});

/** How many lines each report had that arrived. */
const groups = () =>
  service.control.reports().map(({ body }) => (body as { error_info: unknown[] }).error_info.length);

/** Asks for the app's log, and answers what the member read about it. */
async function askForLog(): Promise<unknown> {
  const before = client.seen.length;
  agent.wantsLog();
  await vi.waitFor(() => expect(client.stores.renderStore.loading.isShow).toBe(false));
  return client.seen.slice(before).find(([what]) => what === 'toast')?.[1];
}

test('the support reads the log in groups, and what was written meanwhile at the next time', async () => {
  for (let i = 0; i < 45; i++) await write(`failure ${i}`);
  service.control.faults({ path: '/logs/error_log', delay: 200, times: 3 });
  const asked = askForLog();
  await vi.waitFor(() => expect(groups()).toEqual([20]));
  await write('one more');
  expect(await asked).toBe('Log successfully uploaded');
  expect(await askForLog()).toBe('Log successfully uploaded');
  expect(groups()).toEqual([20, 20, 5, 1]);
});

test('a log that the service refuses stays whole, and the member reads why', async () => {
  for (let i = 0; i < 21; i++) await write(`failure ${i}`);
  service.control.faults({
    path: '/logs/error_log',
    status: 403,
    body: { error_message: 'Body Length Too Long' },
  });
  expect(await askForLog()).toBe('File too large');
  expect(await askForLog()).toBe('Log successfully uploaded');
  expect(groups()).toEqual([20, 1]);
});

test('messages of the support light the Profile tab, or wait for whoever is not signed in', async () => {
  const { bubbleStore, selfStore } = client.stores;
  agent.unread(3);
  await vi.waitFor(() => expect(bubbleStore.showMainBubble?.profile.hyphenateNum).toBe(3));
  agent.unread(0);
  await vi.waitFor(() => expect(bubbleStore.showMainBubble?.profile.hyphenateNum).toBe(0));
  await selfStore.tokenExpired();
  agent.unread(2);
  agent.unread(1);
  expect([bubbleStore.deviceHyphennateBubble, bubbleStore.mainBubble?.profile.hyphenateNum]).toEqual([3, 0]);
});
