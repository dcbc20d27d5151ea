import { beforeEach, expect, test, vi } from 'vitest';
import type { Payload } from '../src/models/payload';
import { freshWorlds, service } from '../tests/world';
import { Device } from './testing/device';

/** A member with a verified identity, an Alipay account and a payout rate of 80 percent. */
const hannah = '10009';

freshWorlds();
let me: Device;
beforeEach(async () => {
  me = await Device.signIn(service, hannah);
});

const withdraw = async (ticket: number): Promise<Payload> =>
  (await me.call('POST', '/withdraw', { ticket })).body;

test('members can withdraw 100 to 10,000 yuan once a day, and get back what the bank refuses', async () => {
  service.control.change(hannah, { ticket: 200_000 });
  const heard = vi.fn();
  await me.connect({ withdraw_result: heard });
  expect(await withdraw(1249)).toEqual({ error_message: 'Amount Error' });
  expect(await withdraw(125_001)).toEqual({ error_message: 'Amount Limit' });
  expect(await withdraw(1250)).toEqual({ remain_ticket: 198_750 });
  expect(await withdraw(1250)).toEqual({ error_message: 'Daily Limit' });

  service.control.payouts({ user: hannah, result: 'fail' });
  await vi.waitFor(() => expect(heard).toHaveBeenCalledOnce());
  expect(await withdraw(125_000)).toEqual({ remain_ticket: 75_000 });
  service.control.clock({ by: 25 * 3_600_000 });
  const { list } = (await me.call('GET', '/withdraw/records')).body as Payload;
  expect(list.slice(0, 2)).toMatchObject([
    { status: '2', result: 'paid', money: 10_000 },
    { status: '2', result: 'fail' },
  ]);
});

test('a new payment account needs an SMS code that was checked just before, and uses it up', async () => {
  const { mobile, area_code } = service.control.members().find(({ id }) => id === hannah)!;
  const bind = async (alipay_account: string) =>
    (await me.call('PUT', '/withdraw/binding', { alipay_account, true_name: 'Hannah' })).body.error_message;
  const prove = async () => {
    await me.call('POST', '/users/captcha', { mobile, area_code, type: 3 });
    const captcha = service.control.sms(mobile).code;
    await me.call('POST', '/users/verify', { mobile, area_code, type: 3, captcha });
  };
  expect(await bind('new@corvida.example')).toBe('Verify Overtime');
  await prove();
  expect(await bind('not an account')).toBe('Wrong Account');
  expect(await bind('new@corvida.example')).toBeUndefined();
  expect(await bind('new@corvida.example')).toBe('Verify Overtime');
});
