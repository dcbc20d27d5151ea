import { beforeEach, expect, test, vi } from 'vitest';
import { Device } from '../service/testing/device';
import { thousands } from '../src/i18n/thousands';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

/** A member with a payout account and a confirmed identity. */
const hannah = '10009';
/** A member without a payout account. */
const leo = '10001';

freshWorlds();

let client: Client;
const modules = async () => ({
  ...(await import('../src/screens/wallet/withdraw/withdraw')),
  ...(await import('../src/screens/wallet/withdraw/openWithdrawal')),
  ...(await import('../src/api/withdrawApi')),
});
beforeEach(async () => {
  client = await openClient();
});

test('a payout whose rate has changed must be confirmed again with the new sum', async () => {
  await client.signIn(hannah);
  const { agree, payoutNow, withdraw, withdrawApi } = await modules();
  const { appStore, withdrawRatioStore } = client.stores;
  await Promise.all([appStore.updateBackendConifgWithApi(), withdrawRatioStore.updateWithdrawRatioList()]);
  service.control.change(hannah, { reputation: 95 });

  const read = payoutNow(150);
  expect(await agree(150, read)).toBe(false);
  const now = payoutNow(150);
  expect(client.seen.at(-1)?.[1]).toBe(
    `Your conversion rate has changed: you now get ￥${now.money} for ${thousands(now.tickets)} credit. Please confirm again.`,
  );
  expect(now.tickets).toBeGreaterThan(read.tickets);

  expect(await agree(150, now)).toBe(true);
  expect(await withdraw(now.tickets, now.money)).toBe(true);
  expect((await withdrawApi.getTakeMoneyList(0, 1)).list[0].money).toBe(now.money);
});

test('a payout that the bank rejects is marked in the list, and the credit returns', async () => {
  await client.signIn(hannah);
  const { withdraw } = await modules();
  const { alipayListStore, selfStore } = client.stores;
  const before = selfStore.userTicket;
  expect(await withdraw(4000, 200)).toBe(true);
  await alipayListStore.records.load();
  service.control.payouts({ user: hannah, result: 'fail' });
  await vi.waitFor(() => expect(alipayListStore.records.list[0].result).toBe('fail'));
  await vi.waitFor(() => expect(selfStore.userTicket).toBe(before));
});

test('a withdrawal of credit that was spent on another phone is refused, and the real balance appears', async () => {
  await client.signIn(hannah);
  const { withdraw } = await modules();
  const { selfStore } = client.stores;
  const other = Device.with(service, selfStore.token!);
  const before = selfStore.userTicket!;
  const fiveThousand = { option_id: 4 };
  await other.call('POST', '/users/diamond/exchange', fiveThousand);
  expect(await withdraw(before, 200)).toBe(false);
  expect(client.seen.at(-1)?.[1]).toMatch(/^Selected amount exceeds your current balance/);
  await vi.waitFor(() => expect(selfStore.userTicket).toBe(before - 5000));
});

test.each([
  [hannah, false, 'GetAlipayScreen'],
  [leo, false, 'BindAlipayScreen'],
  [hannah, true, undefined],
])(
  'a withdrawal by %s loads the account first, and opens no page if that fails (%s)',
  async (id, lost, page) => {
    await client.signIn(id);
    const { openWithdrawal } = await modules();
    client.seen.length = 0;
    if (lost) service.control.faults({ path: '/withdraw/user_info', status: 500, times: 9 });
    await openWithdrawal({});
    expect(client.seen.find(([what]) => what === 'open')?.[1]).toBe(page);
  },
);

test('a withdrawal whose request is lost is not mistaken for an equal one of yesterday', async () => {
  client = await openClient({ answers: ['cancel', 'cancel'] });
  await client.signIn(hannah);
  const { withdraw } = await modules();
  expect(await withdraw(4000, 200)).toBe(true);
  service.control.clock({ by: 86_400_000 });
  await client.stores.selfStore.updateUserInfoWithApi();
  client.lostRequest('POST /withdraw');
  expect(await withdraw(4000, 200)).toBe(false);
});
