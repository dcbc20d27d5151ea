import { beforeEach, expect, test, vi } from 'vitest';
import type { SupportChat } from '../src/platform/support/types';
import type { Client } from './client';
import { meanwhile } from './meanwhile';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
freshWorlds();
let client: Client;
let write: (line: string) => Promise<unknown>;
let hyphenateService: typeof import('../src/services/support/hyphenateService').hyphenateService;
/** What the member does in the support chat, which closes when the promise resolves. */
let inChat: (chat: SupportChat) => Promise<void>;

beforeEach(async () => {
  const supportChat = ({ chat }: { chat: SupportChat }) => inChat(chat);
  client = await openClient({ views: { supportChat } });
  ({ hyphenateService } = await import('../src/services/support/hyphenateService'));
  const { errorLogSerivce } = await import('../src/services/errorLog/errorLogSerivce');
  write = (line) => errorLogSerivce.saveErrorLog(line);
  await client.signIn(leo);
  await visit(() => reads(['Hello!']));
});

let open: SupportChat;

/** Opens the support chat, and closes it when the promise of `then` resolves. */
const visit = (then: () => Promise<unknown>) =>
  new Promise<void>((left, failed) => {
    inChat = async (chat) => {
      open = chat;
      await then().then(() => left(), failed);
    };
    hyphenateService.present();
  });

/** Waits until the chat's messages begin with these texts. */
const reads = (beginnings: string[]) =>
  vi.waitFor(() =>
    expect(open.read().messages?.map(({ text }) => text)).toEqual(
      beginnings.map((beginning) => expect.stringMatching(`^${beginning}`)),
    ),
  );

/** Brings the app to the foreground, where it checks for new messages at once. */
const bringToFront = () => client.system.setAppState('active');

/** The number of lines in each part of the app's log that the service has received. */
const groups = () =>
  service.control.reports().map(({ body }) => (body as { error_info: unknown[] }).error_info.length);

/** Requests the app's log as the support does, and returns the toasts that the member read. */
async function askForLog(): Promise<unknown> {
  const before = client.seen.length;
  service.control.answer(leo, { log: true });
  bringToFront();
  const toasts = () => client.seen.slice(before).filter(([what]) => what === 'toast');
  await vi.waitFor(() => expect(toasts()).toHaveLength(1));
  expect(client.stores.renderStore.loading.isShow).toBe(false);
  return toasts()[0][1];
}

test('the log is sent in groups, and newer entries with the next request', async () => {
  for (let i = 0; i < 45; i++) await write(`failure ${i}`);
  const { outcome } = await meanwhile(service, 'POST /logs/error_log', askForLog, async () => {
    expect(groups()).toEqual([20]);
    await write('one more');
  });
  expect(await outcome).toBe('Log successfully uploaded');
  expect(await askForLog()).toBe('Log successfully uploaded');
  expect(groups()).toEqual([20, 20, 5, 1]);
});

test('a request for the log arrives even if the response with it is lost', async () => {
  await write('a failure');
  // Waits until the closed chat has reported which messages were read: then no other request is on its way.
  await vi.waitFor(() => expect(service.control.state.support[leo].seen).toBeGreaterThan(0));
  service.control.faults({ path: '/support', lose: 'answer' });
  service.control.answer(leo, { log: true });
  bringToFront();
  await vi.waitFor(() => expect(open.read().unreachable).toBe(true));
  bringToFront();
  await vi.waitFor(() => expect(groups()).toEqual([1]));
});

test('log entries are sent only with the login of the member who caused them', async () => {
  await write('the first member failed');
  client.stores.selfStore.tokenExpired();
  await write('nobody was signed in');
  await client.signIn('10002');
  await write('the next member failed');
  const { errorLogSerivce } = await import('../src/services/errorLog/errorLogSerivce');
  const { http } = await import('../src/platform/http');
  const requests = vi.spyOn(http, 'request');
  await errorLogSerivce.uploadErrorLog();
  const sent = requests.mock.calls
    .filter(([{ url }]) => url.endsWith('/logs/error_log'))
    .map(([{ headers, body }]) => [
      headers!.Authorization.split(' ')[0],
      JSON.parse(body!).error_info.map((entry: { error_detail: string }) => entry.error_detail),
    ]);
  expect(sent).toEqual([
    ['Bearer', ['the next member failed']],
    ['Static', ['nobody was signed in']],
  ]);
});

test('a log that the service refuses is kept, and the member reads why', async () => {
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

test('a reply of the support shows a badge on the Profile tab while the chat is closed', async () => {
  const { bubbleStore, selfStore } = client.stores;
  const badge = () => bubbleStore.showMainBubble?.profile.hyphenateNum;
  const talk = ['Hello!', 'My diamonds', 'All of them', 'We’re looking'];
  await visit(async () => {
    service.control.faults({ path: '/support', method: 'POST', lose: 'answer' });
    service.control.faults({ path: '/support', method: 'PUT', status: 500, times: 9 });
    await expect(open.write('My diamonds are gone')).rejects.toThrow();
    service.control.noFaults();
    await reads(talk.slice(0, 2)); // the message has arrived although its response was lost
    await open.write('My diamonds are gone');
    service.control.faults({ path: '/support', method: 'POST', lose: 'answer' });
    await open.write('All of them'); // the response is lost, but the app's next check finds the message
    service.control.answer(leo, { text: 'We’re looking into it' });
    await reads(talk);
  });

  service.control.answer(leo, { text: 'Found' });
  service.control.answer(leo, { text: 'Try again' });
  bringToFront();
  await vi.waitFor(() => expect(badge()).toBe(2));
  await visit(() => reads([...talk, 'Found', 'Try again']));
  await vi.waitFor(() => expect(badge()).toBe(0));

  // The next member on this phone has a conversation of his own, also when the phone is full.
  const { secure } = await import('../src/platform/secure');
  await secure.remove('supportSecret');
  vi.spyOn(secure, 'set').mockRejectedValueOnce(new Error('ENOSPC: no space left on device'));
  await selfStore.tokenExpired();
  await visit(async () => {
    await reads(['Hello!']);
    await open.write('I forgot my number');
  });
  const guest = service.control.support().find(({ id }) => id !== leo)!;
  expect(guest.messages.map(({ text }) => text)).toContain('I forgot my number');
  service.control.answer(guest.id, { text: 'Which one?' });
  bringToFront();
  await vi.waitFor(() => expect(bubbleStore.deviceHyphennateBubble).toBe(1));

  const asked = await Promise.all(
    ['', 'Bearer 10001', `Device ${guest.id}`].map((Authorization) =>
      fetch(`${service.url}/support`, { headers: { Authorization } }),
    ),
  );
  expect(asked.map(({ status }) => status)).toEqual([401, 401, 401]);
});
