import { expect, test } from 'vitest';
import { RefreshState } from '../src/stores/paging/PagedList';
import type { Client } from './client';
import { meanwhile } from './meanwhile';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';

freshWorlds();

async function member(folder?: string): Promise<Client> {
  const client = await openClient({ folder });
  if (folder) await client.start();
  else await client.signIn(leo);
  return client;
}
const cards = ({ stores }: Client) => stores.homeTabStore.result.tab1.paged.list;
const ids = (client: Client) => cards(client).map(({ user_id }) => user_id);

test('the feed shows women to a man until he chooses otherwise, also after a restart', async () => {
  const first = await member();
  await first.stores.homeTabStore.open();
  expect(new Set(cards(first).map(({ gender }) => gender))).toEqual(new Set([0]));

  await first.stores.homeTabStore.chooseGender('');
  first.kill();
  const again = await member(first.folder);
  await again.stores.homeTabStore.open();
  expect(new Set(cards(again).map(({ gender }) => gender))).toEqual(new Set([0, 1]));
});

test('the feed shows its last cards before the response, and keeps the current one in its place', async () => {
  const first = await member();
  await first.stores.homeTabStore.open();
  const before = ids(first);
  first.kill();

  const again = await member(first.folder);
  const { homeTabStore } = again.stores;
  service.control.change(before[0], { flag_check: 0 }); // the service no longer lists this member
  const open = () => homeTabStore.open();
  const { outcome } = await meanwhile(service, 'GET /strangers', open, () => {
    expect(ids(again)).toEqual(before);
    homeTabStore.result.tab1.focus(before[2]);
  });
  await outcome;
  expect(ids(again).slice(0, 3)).toEqual(before.slice(0, 3));
  expect([homeTabStore.userID, homeTabStore.result.tab1.index]).toEqual([before[2], 2]);

  await homeTabStore.result.tab1.paged.load(RefreshState.HeaderRefreshing);
  expect(ids(again)).not.toContain(before[0]);
  expect(homeTabStore.userID).toBe(ids(again)[0]);
});

test('the feed keeps its cards when a request fails, and shows a failure only when it has none', async () => {
  const client = await member();
  const { homeTabStore } = client.stores;
  const { paged } = homeTabStore.result.tab1;
  service.control.faults({ path: '/strangers', status: 500, times: 3 });
  await homeTabStore.open();
  expect([ids(client), paged.refreshState]).toEqual([[], RefreshState.Failure]);

  await paged.load(RefreshState.FirstLoad);
  const seen = ids(client);
  service.control.faults({ path: '/strangers', status: 500, times: 1 });
  await paged.load(RefreshState.HeaderRefreshing);
  expect([ids(client), seen.length, paged.refreshState]).toEqual([seen, 10, RefreshState.Idle]);
});

test('only the film of the current card plays, and none while another page covers the feed', async () => {
  const client = await member();
  const { homeTabStore, appStore } = client.stores;
  await homeTabStore.open();
  const [first, second] = ids(client);
  const playing = () => [first, second].map((id) => homeTabStore.isPlaying('tab1', id));

  appStore.setRoute('App', 'Home');
  expect(playing()).toEqual([true, false]);
  homeTabStore.result.tab1.focus(second);
  expect(playing()).toEqual([false, true]);
  for (const leave of [
    () => homeTabStore.setCurrentTab('tab2'),
    () => homeTabStore.setOutIndex(1),
    () => appStore.setRoute('App', 'ChatMain'),
  ]) {
    homeTabStore.setCurrentTab('tab1');
    homeTabStore.setOutIndex(0);
    appStore.setRoute('App', 'Home');
    leave();
    expect(playing()).toEqual([false, false]);
  }
});

test("each member's mark for new people stays until they are looked at, also after a restart", async () => {
  const first = await member();
  // The first call stores the present time: members who join later are new.
  await first.stores.homeTabStore.getHasNewGirl();
  expect(first.stores.homeTabStore.newFlag).toBe(false);
  service.control.change('10002', { joined_at: Date.now() + 60_000 });
  await first.stores.homeTabStore.getHasNewGirl();
  expect(first.stores.homeTabStore.newFlag).toBe(true);
  first.kill();

  const again = await member(first.folder);
  const { homeTabStore } = again.stores;
  await homeTabStore.getHasNewGirl();
  expect(homeTabStore.newFlag).toBe(true);

  // 10002 joined a minute ago. That is news for Leo, but not for 10004, who signs in only now.
  service.control.change('10002', { joined_at: Date.now() - 60_000 });
  for (const [next, sees] of [
    ['10004', false],
    [leo, true],
  ] as const) {
    await again.nextMember(next);
    await homeTabStore.getHasNewGirl();
    expect([next, homeTabStore.newFlag]).toEqual([next, sees]);
  }
  await homeTabStore.clearNewFlag();
  expect(homeTabStore.newFlag).toBe(false);
});
