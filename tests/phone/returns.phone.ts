import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import { en } from '../../src/i18n/en';
import type { Payload } from '../../src/models/payload';
import { injectFault, meanwhile } from '../meanwhile';
import type { Hands } from './hands';
import { freshWorlds, service, signIn } from './world';

freshWorlds();

/** Opens the form of a place where reservations are free, and books a table. */
async function book(me: Hands): Promise<void> {
  const device = await Device.signIn(service, '10002');
  const { body: info }: Payload = await device.call('GET', '/lifestyle/merchant_info?id=2');
  await me.open('ReserveScreen', { dataSource: { ...info, info } } as never);
  await me.press(en.reserveNow);
  await me.see(en.orderConfirm);
  await me.press(en.reserveNow);
}

test('the list from which a table was booked shows the reservation, and loads only when it must', async () => {
  const me = await signIn('10001', { system: 'android' });
  let loads = 0;
  const count = async () => void loads++;
  service.control.faults({ path: '/lifestyle/reserve', hold: count, times: 1e9 });
  await me.open('MyLifestyleScreen');
  await me.see(en.noOrdersYet);
  await me.open('HomePage', { userID: '10002' });
  await me.settled();
  await me.back();
  await me.settled();
  expect(loads).toBe(1);

  injectFault(service, 'POST /lifestyle/to_book', { lose: 'answer' });
  await book(me);
  await me.see(en.orderAwaited);
  expect(me.read()).not.toContain(en.noOrdersYet);
});

test('a change that ends late reaches the page to which the member has returned meanwhile', async () => {
  const me = await signIn('10001', { system: 'android' });
  await me.open('MyLifestyleScreen');
  await me.see(en.noOrdersYet);
  await meanwhile(
    service,
    'POST /lifestyle/to_book',
    () => book(me),
    () => me.open('MyLifestyleScreen'),
  );
  await me.see(en.orderAwaited);
});

test('a page in front loads again when a notice tells of a change', async () => {
  const me = await signIn('10001', { system: 'android' });
  await book(me);
  await me.see(en.orderAwaited);
  service.control.review({ approved: false, kind: 'visit' });
  await me.see(en.orderCanceled);
});

test('a comment stays on a post that loads again meanwhile', async () => {
  const me = await signIn('10001', { system: 'android' });
  const device = await Device.signIn(service, '10002');
  const { body }: Payload = await device.call('GET', '/world_moment?pos=0&limit=1');
  const [{ id: itemId, context }] = body.list;
  await me.open('WorldWallDetailScreen', { itemId });
  await me.see(context);
  await me.open('MyLifestyleScreen');
  service.control.event({ to: '10001', event: 'new_person_task_available' });
  await me.settled();

  const route = `/world_moment/${itemId}`;
  const arrived = new Promise<void>((resolve) =>
    injectFault(service, `POST ${route}/comment`, { hold: async () => resolve() }),
  );
  const comment = async () => {
    await me.press(en.onlyVisableToYouTwo);
    me.phone.keyboard.write('What a view');
    await me.press(en.send);
    await arrived;
  };
  await meanwhile(service, `GET ${route}`, () => me.back(), comment);
  await me.settled();
  await me.see('What a view');
});
