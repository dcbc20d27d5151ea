import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import type { toasts as Toasts } from '../../src/components/overlay/toasts';
import { en } from '../../src/i18n/en';
import type { Payload } from '../../src/models/payload';
import { injectFault, meanwhile } from '../meanwhile';
import { freshWorlds, openPhone, service, signIn } from './world';

freshWorlds();

test('the host of a cancelled event can send the guests a Hongbao, though the response to the cancellation got lost', async () => {
  const me = await signIn('10001', { system: 'android' });
  const party = Object.values(service.control.state.parties).find(({ owner }) => owner === '10001')!;
  await me.open('PartyDetailScreen', { partyId: party.id });
  injectFault(service, 'DELETE /party/*', { lose: 'answer' });
  await me.press(en.settings);
  await me.press(en.cancelParty);
  await me.press(en.confirmCancel);
  await me.see(en.sendRedPackageToComfort);
  expect(me.read()).not.toContain(en.yourNetworkIsNotStable);
});

test('when the response to a bank transfer got lost, the member reads that the request may have arrived', async () => {
  const me = await signIn('10001', { system: 'android' });
  await me.open('BigMoneyScreen');
  await me.type(en.enterACNameOfBank, 'Leo Marchetti');
  injectFault(service, 'POST /users/banktransfer', { lose: 'answer' });
  await me.press(en.transfer);
  await me.see(en.transferMayHaveArrived);
  expect(me.read()).not.toContain(en.yourNetworkIsNotStable);

  // A second press on "Transfer" removes the message about the first at once, before the response arrives.
  const told = () => me.phone.exported<typeof Toasts>('toasts').waiting.map(({ text }) => text);
  expect(told()).toEqual([en.mayHaveWorked]);
  await meanwhile(
    service,
    'POST /users/banktransfer',
    () => me.press(en.transfer),
    () => expect(told()).toEqual([]),
  );
  await me.see(en.transferRequest);
});

test('a member who has left the page before a gift is paid reads for whom it was, and what it cost', async () => {
  const me = await signIn('10001', { system: 'android' });
  const device = await Device.signIn(service, '10003');
  const { body }: Payload = await device.call('GET', '/gifts');
  await me.open('SendGiftScreen', { giftItem: body.list[0], receiver_id: '10002', isFriend: true });
  await meanwhile(
    service,
    'POST /gifts/send2',
    () => me.press(en.presentGift),
    () => me.open('MyLifestyleScreen'),
  );
  await me.see('The gift for 林悦然 went through. You paid once: 1 diamond.');
  expect(me.read()).not.toContain(en.GiftSent);
});

test('an order that is partly paid shows its full price', async () => {
  const me = await signIn('10033', { system: 'android' });
  await me.open('MyLifestyleScreen');
  await me.see('Full price: ￥352');
  expect(me.read()).toContain('总计 Paid ￥176');
});

test('after a lost request for a code, another one can be asked for at once', async () => {
  const me = openPhone({ system: 'android' });
  await me.until('The first page', () => me.controls().length > 0);
  await me.open('MobileCode', { mobile: '13800000001', isSent: false });
  await me.see(en.clickSendAgain);
});
