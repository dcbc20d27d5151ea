import { expect, test, vi } from 'vitest';
import { Device } from '../service/testing/device';
import { startInTheMorning } from '../service/testing/tomorrow';
import type { Client, Options } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const applicant = '10041';

freshWorlds();

async function signedIn(id: string, options?: Options): Promise<Client> {
  const client = await openClient(options);
  await client.signIn(id);
  client.stores.appStore.setRoute('App', 'Home');
  return client;
}

const expired = 'Session timed out, please relog';
const toasts = ({ seen }: Client) => seen.filter(([what]) => what === 'toast').map(([, text]) => text);

/** Expects the sign-in page, and nothing of the member in the stores. */
async function expectSignedOut({ seen, stores, badgeOf }: Client): Promise<void> {
  await vi.waitFor(() => expect(seen.at(-1)).toEqual(['open', 'Auth']));
  const { selfStore, appStore, privateChatHistoryStore } = stores;
  expect([selfStore.token, selfStore.userInfo, appStore.socket]).toEqual([undefined, undefined, undefined]);
  expect(privateChatHistoryStore.privateChatHistoryList).toEqual([]);
  expect(badgeOf('Messages').count).toBe(0);
}

test('a sign-in on a second phone signs the member out on the first one, and says so', async () => {
  const first = await signedIn(leo);
  await vi.waitFor(() => expect(first.badgeOf('Messages').count).toBeGreaterThan(0));
  await signedIn(leo);
  await expectSignedOut(first);
  expect(toasts(first)).toEqual([expired]);
  first.kill();

  const next = await openClient({ folder: first.folder });
  await next.start();
  expect(next.seen).toEqual([['open', 'Auth']]);
});

test.each<[string, (client: Client) => Promise<unknown>]>([
  [
    'request',
    ({ stores }) =>
      expect(stores.selfStore.fetchFriendList()).rejects.toMatchObject({ status: 401, shown: true }),
  ],
  [
    'connection',
    async ({ stores }) => {
      const token = stores.selfStore.token!;
      service.control.faults({ path: '/*', lose: 'request', times: 999 });
      await expect(stores.appStore.connectSocket(token)).rejects.toContain('401');
    },
  ],
])('a login that ended during an absence is noticed at the next %s', async (_, next) => {
  const client = await signedIn(leo);
  client.stores.appStore.disconnectSocket();
  service.control.signOut(leo);
  await next(client);
  await expectSignedOut(client);
  expect(toasts(client)).toEqual([expired]);
});

test('a sign-out ends the login at the service, also when the first request was lost', async () => {
  const { stores } = await signedIn(leo);
  const device = Device.with(service, stores.selfStore.token!);
  service.control.faults({ path: '/users/logout', lose: 'request' });
  stores.selfStore.logout();
  const status = async () => (await device.call('GET', '/users/info')).status;
  expect(await status()).toBe(200);
  await expect.poll(status).toBe(401);
});

test("the second try opens the app when the member's record could not be loaded at the sign-in", async () => {
  const client = await openClient();
  service.control.faults({ path: '/users/info', status: 500 });
  await expect(client.signIn(leo)).rejects.toMatchObject({ status: 500 });
  const { enterAfterSignIn } = await import('../src/services/entrance/signIn');
  await enterAfterSignIn();
  expect(client.seen.at(-1)).toEqual(['open', 'App']);
});

test.each([
  ['Sold tickets', 'Sold tickets'],
  [undefined, ''],
])(
  'a ban for the reason "%s" signs the member out, and the sign-in page knows the reason',
  async (reason, shown) => {
    const client = await signedIn(leo);
    service.control.event({ to: leo, event: 'ban', data: { result: 'banned', reason } });
    await expectSignedOut(client);
    expect(toasts(client)).toEqual([]);
    expect(client.stores.selfStore.lastLogout).toMatchObject({ reason: shown });
  },
);

test("the tabs show no dots at the first start, and another member's post brings one", async () => {
  startInTheMorning(service);
  const reader = await signedIn('10023'); // his clubs have no messages
  const writer = await signedIn(leo);
  const lit = () => (['Home', 'Club', 'Discover'] as const).filter((tab) => reader.badgeOf(tab).dot);
  await new Promise((shown) => setTimeout(shown, 600));
  expect(lit()).toEqual([]);

  const { worldWallApi } = await import('../src/api/worldWallApi');
  await worldWallApi.createWorldWall({ user_id: leo, context: 'Who is awake?', file_num: 0 });
  await vi.waitFor(() => expect(lit()).toEqual(['Discover']));
  expect(writer.badgeOf('Discover').dot).toBe(false);
});

test('a card that was bought on the web lets an applicant in, also when a request fails', async () => {
  const waiting = { flag_check: 0 as const, gender: 1, register_steps: [] };
  service.control.change(applicant, waiting);
  const client = await signedIn(applicant);
  client.stores.appStore.setRoute('Register', 'BlackCardScreen');
  service.control.change(applicant, { flag_check: 2, information_flag: 1 });
  service.control.faults({ path: '/users/info', status: 500 });
  service.control.event({ to: applicant, event: 'webpay_buy_card', data: { user_id: applicant, type: 1 } });
  await vi.waitFor(() => expect(client.seen.at(-1)).toEqual(['open', 'App']));
  const { keyValue } = await import('../src/platform/keyValue');
  expect(await keyValue.get('isShowStarUseDialog')).toBe('1');
});

test('bought diamonds are announced when the app is on screen and no longer loading', async () => {
  const client = await signedIn(leo);
  const shown = () => client.seen.filter(([what]) => what === 'show').map(([, view]) => view);
  client.system.setAppState('background');
  service.control.topUp(leo, { diamonds: 60, channel: 'wx' });
  await vi.waitFor(() => expect(client.events.inAppRechargeEvent).toBeDefined());
  client.stores.renderStore.showLoading();
  client.system.setAppState('active');
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(shown()).toEqual([]);
  client.stores.renderStore.hideLoading();
  await vi.waitFor(() => expect(shown()).toEqual(['successCard', 'diamondsArrival']));
});

test('a guest whose time ends is led to the membership cards once, though the event arrives twice', async () => {
  const { seen } = await signedIn('10043', { answers: [] });
  seen.length = 0;
  // The event that ends the guest's time arrives twice. After each, the app sends this request up to 3 times.
  service.control.faults({ path: '/register/user_info', status: 503, times: 6 });
  service.control.faults({ path: '/register/user_info', delay: 300, times: 2 });
  for (let time = 0; time < 2; time++) service.control.change('10043', { flag_tourist_expire: 1 });
  await vi.waitFor(() => expect(seen.at(-1)?.[0]).toBe('ask'), 8000);
  await new Promise((done) => setTimeout(done, 500));
  expect(seen).toEqual([
    ['open', 'BlackCardScreen'],
    ['ask', 'Guest Mode has expired', 'Become a member to continue'],
  ]);
});
