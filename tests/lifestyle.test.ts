import { beforeEach, expect, test, vi } from 'vitest';
import { RefreshState } from '../src/stores/paging/PagedList';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

const leo = '10001';
const sushi = '2'; // a place where reservations are free, and that many members like
const airport = '6'; // a place that accepts the member's coupon
const travel = 3;

freshWorlds();
let client: Client;

beforeEach(async () => {
  client = await openClient();
  await client.signIn(leo);
});

const lists = () => client.stores.lifestyleListStore;
const shown = (id: string) => vi.waitFor(() => expect(lists().merchant(id)).toBeDefined());
const toasts = () => client.seen.filter(([what]) => what === 'toast').map(([, text]) => text);

test('the tabs and their places are loaded at the next try when the first one failed', async () => {
  service.control.faults({ path: '/lifestyle/modular', status: 500 });
  await expect(lists().preLoadLifestyle()).rejects.toThrow();
  expect(lists().tabs).toEqual([]);
  await lists().preLoadLifestyle();
  expect(lists().tabs.map(({ id }) => id)).toEqual([1, 2, 3, 4]);
  await shown(airport);
});

test('a like stays when a response arrives that was requested before it', async () => {
  const { collect } = await import('../src/screens/lifestyle/collect');
  const { lifestyleDetailStore: page } = client.stores;
  await page.getDetail(sushi);
  service.control.faults({ path: '/lifestyle/merchant_info', hold: async () => collect(sushi, true) });
  service.control.faults({ path: '/lifestyle/collection', delay: 50 });
  await page.getDetail(sushi);
  await vi.waitFor(() => expect(page.detail?.is_collect).toBe(1));
});

test('a like is shown at once everywhere, and the service stores the last of several taps', async () => {
  const { collect } = await import('../src/screens/lifestyle/collect');
  const { lifestyleCollectionStore: collectors, lifestyleDetailStore: page } = client.stores;
  await lists().preLoadLifestyle();
  await shown(sushi);
  await collectors.users.loadFor(sushi);
  await page.getDetail(sushi);
  const counts = () => [
    lists().merchant(sushi)?.collected_num,
    page.detail?.collected_num,
    collectors.users.total,
  ];
  const before = page.detail!.collected_num;

  service.control.faults({ path: '/lifestyle/collection', delay: 50, times: 1 });
  collect(sushi, true);
  expect(counts()).toEqual(Array(3).fill(before + 1));
  expect(collectors.users.list[0].user_id).toBe(leo);
  collect(sushi, false);
  expect(counts()).toEqual(Array(3).fill(before));
  collect(sushi, true);

  await vi.waitFor(async () => {
    await page.getDetail(sushi);
    expect(page.detail).toMatchObject({ is_collect: 1, collected_num: before + 1 });
  });
  // The member's own new row has shifted the other rows: the next page must neither skip nor repeat anybody.
  await collectors.users.load(RefreshState.FooterRefreshing);
  const ids = collectors.users.list.map(({ user_id }) => user_id);
  expect([ids.length, new Set(ids).size]).toEqual([before + 1, before + 1]);
  expect(lists().merchant(sushi)?.info.collected_list).toHaveLength(12);
});

test('a like that the service refuses is taken back, and the member is told', async () => {
  const { collect } = await import('../src/screens/lifestyle/collect');
  await lists().preLoadLifestyle();
  await shown(sushi);
  const wants = () => lists().merchant(sushi)?.info.is_collect;
  service.control.faults({ path: '/lifestyle/collection', status: 403 });
  collect(sushi, true);
  expect(wants()).toBe(1);
  await vi.waitFor(() => expect(wants()).toBe(0));
  expect(toasts()).toHaveLength(1);
});

test('a coupon pays for a reservation for one, and is then offered nowhere', async () => {
  const { reserve } = await import('../src/screens/lifestyle/reserve');
  await lists().preLoadLifestyle();
  await shown(airport);
  await client.stores.lifestyleDetailStore.getDetail(airport);
  const merchant = lists().merchant(airport)!;
  const [coupon] = merchant.coupon!;
  const time = Date.now() + 86_400_000;
  const booking = { merchant, name: ' Leo ', time, num: 1, coupon, tab: travel };

  expect(await reserve(booking)).toBe(true);
  expect(client.stores.lifestyleDetailStore.detail?.coupon).toEqual([]);
  await vi.waitFor(() => expect(lists().listOf(travel).isLoading).toBe(false));
  expect(lists().merchant(airport)?.coupon).toEqual([]);
  await lists().myLifestyleList.load();
  expect(lists().myLifestyleList.list).toMatchObject([{ nickname: 'Leo', num: 1, paid_money: 0 }]);

  expect(await reserve(booking)).toBe(false);
  expect(toasts().at(-1)).toMatch('抵用券不存在');
});

test('a free reservation raises the number of reservations at once', async () => {
  const { reserve } = await import('../src/screens/lifestyle/reserve');
  await lists().preLoadLifestyle();
  await shown(sushi);
  const merchant = lists().merchant(sushi)!;
  expect(await reserve({ merchant, name: 'Leo', time: Date.now() + 86_400_000, num: 2 })).toBe(true);
  expect(lists().merchant(sushi)?.reserve_num).toBe(merchant.reserve_num + 1);
});

test('the member is told that a reservation was refused, also when the reason is unknown', async () => {
  const { reserve } = await import('../src/screens/lifestyle/reserve');
  await lists().preLoadLifestyle();
  await shown(sushi);
  const merchant = lists().merchant(sushi)!;
  service.control.faults({
    path: '/lifestyle/to_book',
    status: 403,
    body: { error_message: 'Closed Today' },
  });
  const told = toasts().length;
  expect(await reserve({ merchant, name: 'Leo', time: Date.now() + 86_400_000, num: 2 })).toBe(false);
  expect(toasts()).toHaveLength(told + 1);
});

test('a free reservation is made once though the response was lost', async () => {
  const { reserve } = await import('../src/screens/lifestyle/reserve');
  await lists().preLoadLifestyle();
  await shown(sushi);
  const time = Date.now() + 86_400_000;
  const book = (num: number) => reserve({ merchant: lists().merchant(sushi)!, name: 'Leo', time, num });
  client.lostAnswer('POST /lifestyle/to_book');
  expect(await book(2)).toBe(true);

  client.lostAnswer('POST /lifestyle/to_book');
  service.control.faults({ path: '/lifestyle/reserve', status: 500 });
  expect(await book(3)).toBe(false); // the app can't find out yet whether the table is reserved
  expect(await book(3)).toBe(true);
  await lists().myLifestyleList.load();
  expect(lists().myLifestyleList.list.map(({ num }) => num)).toEqual([3, 2]);
});

test('opening a card loads the coupons that are left', async () => {
  await lists().preLoadLifestyle();
  await shown(airport);
  lists().updateMerchant(airport, (one) => ({ ...one, coupon: undefined }));
  lists().openLayer(airport);
  await vi.waitFor(() => expect(lists().merchant(airport)?.coupon).toHaveLength(1));
});
